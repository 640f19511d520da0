#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

/// Names an asset for good. Its text is 32 hexadecimal digits in groups of 8-4-4-4-12; the first eight are the
/// numeric id that saved states use.
struct Guid {
    std::array<uint8_t, 16> bytes{};

    auto operator<=>(const Guid&) const = default;
    bool IsEmpty() const { return *this == Guid{}; }
    /// "0a1b2c3d-…" has the short id 0x0A1B2C3D.
    uint32_t GetShortId() const { return uint32_t(bytes[0]) << 24 | uint32_t(bytes[1]) << 16 | uint32_t(bytes[2]) << 8 | bytes[3]; }

    std::string ToFieldText() const;
    /// Leaves the value as it is when the text is no GUID.
    bool FromFieldText(std::string_view text);

    /// Always the same GUID for the same text.
    static Guid FromName(std::string_view name);
};

template <>
struct std::hash<Guid> {
    size_t operator()(const Guid& guid) const noexcept {
        uint64_t half;
        __builtin_memcpy(&half, guid.bytes.data(), sizeof half);
        return half * 0x9E3779B97F4A7C15;
    }
};
