#pragma once

#include "records/values/DateTime.h"

#include <map>
#include <string>

/// Keeps room on the server for everybody: from one address come only so many lines at a time, and so many new accounts
/// a day. A family behind one router is far from either.
class Door {
public:
    /// Whatever counts as one address: a household that has a whole range of them, as is usual with the long ones, is one.
    static std::string GetHouse(const std::string& address);

    /// False where too many have come from there. Each line that was let in leaves once.
    bool LetIn(const std::string& house);
    void Leave(const std::string& house);
    int CountLines() const { return _lineCount; }
    bool LetMakeAccount(const std::string& house);

    /// For a day no guest comes from there: whoever was banned would be back at once. Players with an account still do, so
    /// that the others of his network hardly notice.
    void BanGuests(const std::string& house, const std::string& nickname);
    bool AreGuestsBanned(const std::string& house) const;
    /// False when nobody of this name was the reason for a ban.
    bool UnbanGuests(const std::string& nickname);

private:
    struct GuestBan {
        std::string house;
        DateTime end;
    };

    int _lineCount = 0;
    std::map<std::string, int> _lines;
    /// Of this day.
    std::map<std::string, int> _accounts;
    std::string _day;
    /// By the name of who was banned. Another guest may have had it too.
    std::multimap<std::string, GuestBan> _guestBans;
};
