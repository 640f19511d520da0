/*
 * Splits a dotted version into numbers, one part for each pass of the loop.
 */
#include "app/AppVersion.h"

#include <charconv>

std::optional<std::vector<int>> ParseAppVersion(std::string_view text) {
    std::vector<int> parts;
    const char* const end = text.data() + text.size();
    for (const char* next = text.data();; ++next) {
        int part = 0;
        const auto [stop, error] = std::from_chars(next, end, part);
        // Testing the error first keeps *next from being read past the end of "1."; the minus test
        // rejects "1.-2".
        if (error != std::errc() || *next == '-') return std::nullopt;
        parts.push_back(part);
        next = stop;
        if (next == end) break;
        if (*next != '.') return std::nullopt;
    }
    if (parts.size() < 2 || parts.size() > 4) return std::nullopt;
    return parts;
}
