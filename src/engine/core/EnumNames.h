/*
 * Gives a function template a row of candidate values as arguments and lets the compiler spell
 * them out in the function's own name. Parse keeps those that have a name, and the lookups in both
 * directions search that table. It is built once for each enumeration, at first use.
 */
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

/// The names of an enumeration's members, read from the compiler, so that nobody writes them twice:
/// EnumName(ELoadState::Run) is "Run". Finds the values -1 to 127 and single bits.
struct EnumEntry {
    int64_t value;
    std::string_view name;
};

namespace EnumNamesDetail {

std::vector<EnumEntry> Parse(std::string_view list, const int64_t* values, size_t count);

// Index 0 gives -1, 1 gives 0 and 128 gives 127. From there on come single bits: 129 gives 128,
// 130 gives 256.
template <class E>
constexpr int64_t ValueAt(size_t index) {
    if (index < 129) return static_cast<int64_t>(index) - 1;
    return int64_t{1} << (index - 129 + 7);
}

template <class E>
constexpr size_t ValueCount() {
    using Base = std::underlying_type_t<E>;
    // The sign bit isn't tried. An enumeration based on a 32-bit int has 31 bits, so 129 + 24 =
    // 153 candidates, the last being 1 << 30.
    constexpr int bits = sizeof(Base) * 8 - (std::is_signed_v<Base> ? 1 : 0);
    if constexpr (bits <= 7) return 129;
    else return 129 + (bits - 7);
}

template <class E, E... Values>
constexpr std::string_view List() {
    // This text lasts as long as the program, and so do the names that are views into it.
    return __PRETTY_FUNCTION__;
}

template <class E, size_t... Index>
std::vector<EnumEntry> Make(std::index_sequence<Index...>) {
    static constexpr std::array<int64_t, sizeof...(Index)> values{ValueAt<E>(Index)...};
    // Both come from the same Index pack, which keeps the text and the numbers in the same order.
    return Parse(List<E, static_cast<E>(ValueAt<E>(Index))...>(), values.data(), values.size());
}

}

template <class E>
const std::vector<EnumEntry>& EnumEntries() {
    // A local static, so threads that come at the same time still build it only once.
    static const std::vector<EnumEntry> entries =
        EnumNamesDetail::Make<E>(std::make_index_sequence<EnumNamesDetail::ValueCount<E>()>());
    return entries;
}

/// Empty for a value without a name.
std::string_view EnumNameOf(const std::vector<EnumEntry>& entries, int64_t value);
std::optional<int64_t> EnumValueOf(const std::vector<EnumEntry>& entries, std::string_view name);

template <class E>
std::string_view EnumName(E value) {
    return EnumNameOf(EnumEntries<E>(), static_cast<int64_t>(value));
}

template <class E>
std::optional<E> EnumValue(std::string_view name) {
    const std::optional<int64_t> value = EnumValueOf(EnumEntries<E>(), name);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}
