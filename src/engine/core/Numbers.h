#pragma once

#include <charconv>
#include <optional>
#include <string_view>

/// The number that this text is, and nothing besides; written alike in every country. None where it is something else,
/// or doesn't fit.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}
