/*
 * Cuts the names out of a text in which the compiler lists template arguments, and searches the
 * resulting entries by value or by name. Parse goes through text and values in step, so both need
 * the same order and count. The names are views into that text, which must outlive the entries.
 */
#include "engine/core/EnumNames.h"

namespace EnumNamesDetail {

// The compiler writes "... [E = ELoadState, Values = <ELoadState::None, (ELoadState)1, ...>]":
// what has a name stands there by it, the rest as a cast.
std::vector<EnumEntry> Parse(std::string_view list, const int64_t* values, size_t count) {
    std::vector<EnumEntry> entries;
    // 10 is the length of the searched words, so this is the start of the first item.
    size_t at = list.rfind("Values = <") + 10;
    for (size_t index = 0; index < count; ++index) {
        size_t end = at;
        for (int depth = 0; end < list.size(); ++end) {
            const char c = list[end];
            if (c == '(') ++depth;
            if (c == ')') --depth;
            if (depth == 0 && (c == ',' || c == '>')) break;
        }
        const std::string_view item = list.substr(at, end - at);
        const size_t bracket = item.rfind(')');
        // In "(ELoadState)1" a digit follows the bracket, which makes it a cast; in "(anonymous
        // namespace)::E::A" a colon does, and it is a name.
        const bool isCast = bracket != std::string_view::npos && item[bracket + 1] != ':';
        const size_t colon = item.rfind("::");
        if (!isCast && colon != std::string_view::npos) {
            entries.push_back({values[index], item.substr(colon + 2)});
        }
        // Past the comma and the space after it.
        at = end + 2;
    }
    return entries;
}

}

std::string_view EnumNameOf(const std::vector<EnumEntry>& entries, int64_t value) {
    for (const EnumEntry& entry : entries) {
        if (entry.value == value) return entry.name;
    }
    return {};
}

std::optional<int64_t> EnumValueOf(const std::vector<EnumEntry>& entries, std::string_view name) {
    for (const EnumEntry& entry : entries) {
        if (entry.name == name) return entry.value;
    }
    return std::nullopt;
}
