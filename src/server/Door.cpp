/*
 * Counts open lines, new accounts and guest bans by house, the key that GetHouse makes from an
 * address. The other methods expect this key as it is. Everything is kept in memory only.
 */
#include "server/Door.h"

#include "records/values/TimeUtils.h"

#include <asio/ip/address.hpp>

#include <algorithm>

// Half a town may come through one address of its network.
static constexpr int MostLinesOfAHouse = 100;
static constexpr int MostAccountsOfAHouse = 100;
// Of a long address. Many households get 256 networks.
static constexpr int BytesOfAHouse = 7;

// Throws if the text is no address.
std::string Door::GetHouse(const std::string& address) {
    const asio::ip::address parsed = asio::ip::make_address(address);
    if (parsed.is_v4()) return address;
    const asio::ip::address_v6 longAddress = parsed.to_v6();
    // An IPv4 client seen through an IPv6 socket gets the same key as one seen directly.
    if (longAddress.is_v4_mapped()) return asio::ip::make_address_v4(asio::ip::v4_mapped, longAddress).to_string();
    asio::ip::address_v6::bytes_type bytes = longAddress.to_bytes();
    // Keeps 56 of 128 bits.
    std::fill(bytes.begin() + BytesOfAHouse, bytes.end(), uint8_t{0});
    return asio::ip::address_v6(bytes).to_string();
}

bool Door::LetIn(const std::string& house) {
    int& lines = _lines[house];
    if (lines >= MostLinesOfAHouse) return false;
    ++lines;
    ++_lineCount;
    return true;
}

void Door::Leave(const std::string& house) {
    --_lineCount;
    // Needs an earlier LetIn for this house; a house without lines has no entry.
    if (--_lines[house] == 0) _lines.erase(house);
}

bool Door::LetMakeAccount(const std::string& house) {
    if (const std::string today = TimeUtils::ToStringYMDFrom(TimeUtils::Now()); today != _day) {
        _day = today;
        _accounts.clear();
    }
    // Counts before comparing: 0 to 99 pass, the 101st attempt of the day doesn't.
    return _accounts[house]++ < MostAccountsOfAHouse;
}

void Door::BanGuests(const std::string& house, const std::string& nickname) {
    const DateTime now = TimeUtils::Now();
    // Expired bans are dropped only here, so AreGuestsBanned compares the end itself.
    std::erase_if(_guestBans, [&](const auto& ban) { return ban.second.end <= now; });
    _guestBans.emplace(nickname, GuestBan{house, now.AddDays(1)});
}

bool Door::AreGuestsBanned(const std::string& house) const {
    return std::ranges::any_of(_guestBans, [&](const auto& ban) { return ban.second.house == house && TimeUtils::Now() < ban.second.end; });
}

// Lifts all bans under this name, whatever their house.
bool Door::UnbanGuests(const std::string& nickname) { return _guestBans.erase(nickname) > 0; }
