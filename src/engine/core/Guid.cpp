/*
 * Converts a Guid to its grouped text and back, and derives one from a name by hashing, where
 * changing any constant or step would give every name another GUID.
 */
#include "engine/core/Guid.h"

std::string Guid::ToFieldText() const {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(36);
    for (size_t i = 0; i < bytes.size(); ++i) {
        // Bytes 4, 6, 8 and 10 begin a new group, which puts the dashes at characters 8, 13, 18
        // and 23.
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += digits[bytes[i] >> 4];
        text += digits[bytes[i] & 15];
    }
    return text;
}

bool Guid::FromFieldText(std::string_view text) {
    if (text.size() != 36) return false;
    // Filled apart from *this, so a bad character halfway changes nothing.
    Guid guid;
    size_t digit = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (i == 8 || i == 13 || i == 18 || i == 23) {
            if (c != '-') return false;
            continue;
        }
        const int value = c >= '0' && c <= '9' ? c - '0' : c >= 'a' && c <= 'f' ? c - 'a' + 10 : c >= 'A' && c <= 'F' ? c - 'A' + 10 : -1;
        if (value < 0) return false;
        uint8_t& byte = guid.bytes[digit / 2];
        // The high digit comes first: "a7" makes 10, then 10 << 4 | 7 = 167.
        byte = static_cast<uint8_t>(byte << 4 | value);
        ++digit;
    }
    *this = guid;
    return true;
}

Guid Guid::FromName(std::string_view name) {
    // Two rounds of FNV-1a, each mixed once more so that similar paths have unlike first digits.
    Guid guid;
    for (uint64_t half = 0; half < 2; ++half) {
        uint64_t hash = 0xCBF29CE484222325 ^ (half * 0x9E3779B97F4A7C15);
        for (const char c : name) hash = (hash ^ static_cast<uint8_t>(c)) * 0x100000001B3;
        hash = (hash ^ (hash >> 31)) * 0xBF58476D1CE4E5B9;
        hash ^= hash >> 29;
        // Shifts fix the byte order, lowest first, on every machine.
        for (size_t i = 0; i < 8; ++i) guid.bytes[half * 8 + i] = static_cast<uint8_t>(hash >> (8 * i));
    }
    return guid;
}
