/*
 * Turns what a player types into an address to connect to, and an address into a file name. The
 * text is split and checked first, and only then is the host looked up, on a pool thread, as that
 * blocks.
 */
#include "net/ServerAddress.h"

#include "engine/core/Async.h"
#include "engine/core/Numbers.h"

#include <netdb.h>

#include <algorithm>
#include <cctype>
#include <memory>
#include <stdexcept>

// Asking for a name may take long.
static std::string FindHost(const std::string& host) {
    addrinfo* list = nullptr;
    addrinfo hints{};
    hints.ai_socktype = SOCK_STREAM;
    if (const int error = getaddrinfo(host.c_str(), nullptr, &hints, &list); error != 0) throw std::runtime_error(host + ": " + gai_strerror(error));
    // Frees the list on every way out, also when the throw below is taken.
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> found(list, freeaddrinfo);
    // Most servers listen there alone, also where the system would rather use the newer kind.
    const addrinfo* best = list;
    while (best && best->ai_family != AF_INET) best = best->ai_next;
    // With no IPv4 entry the first of the list is taken, so a host with IPv6 alone still works.
    if (!best) best = list;
    char address[NI_MAXHOST];
    if (const int error = getnameinfo(best->ai_addr, best->ai_addrlen, address, sizeof address, nullptr, 0, NI_NUMERICHOST); error != 0) {
        throw std::runtime_error(host + ": " + gai_strerror(error));
    }
    return address;
}

Task<ServerAddress> ServerAddress::FindAsync(std::string hostAndPort) {
    // The last colon counts, because an IPv6 address has its own: "[::1]:8080" gives "[::1]" and
    // "8080", and the brackets go next.
    const size_t colon = hostAndPort.rfind(':');
    std::string host = hostAndPort.substr(0, colon);
    if (host.starts_with('[') && host.ends_with(']')) host = host.substr(1, host.size() - 2);
    const std::string port = colon == std::string::npos ? "" : hostAndPort.substr(colon + 1);
    // A missing port ends up as 0, which is refused along with a 0 that was typed.
    const uint16_t number = ParseNumber<uint16_t>(port).value_or(0);
    if (host.empty() || number == 0) throw std::invalid_argument("a server is named HOST:PORT, not \"" + hostAndPort + "\"");
    const std::string ipAddr = co_await RunOnPool([host] { return FindHost(host); });
    // Its address may be another one tomorrow.
    co_return ServerAddress{ipAddr, number, false, host + ':' + std::to_string(number)};
}

std::string ServerAddress::GetFileName() const {
    if (isInside) return "local";
    std::string fileName = name.empty() ? ipAddr + ':' + std::to_string(port) : name;
    // "Example.com:8080" becomes "example.com_8080". The letter is unsigned because std::isalnum
    // isn't defined for negative values.
    std::ranges::transform(fileName, fileName.begin(), [](unsigned char letter) { return std::isalnum(letter) || letter == '.' || letter == '-' ? std::tolower(letter) : '_'; });
    return fileName;
}
