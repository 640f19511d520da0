/*
 * Formats numbers, measures, cuts and cleans texts, and runs regular expressions through PCRE2.
 * The percent form relies on ToStringUntilDecimalPoint, which rounds and leaves the printing to
 * ToShortestDecimals; Cut measures with GetUtf16Length.
 */
#include "records/values/StringUtils.h"

#include <fmt/format.h>

// pcre2.h needs the width before it is included, to map its plain names to the 8-bit functions.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include <cmath>
#include <memory>
#include <stdexcept>

namespace StringUtils {

std::string GetLevelStr(int32_t level) { return fmt::format("Lv.{}", level); }

std::string ToShortestDecimals(double rounded, int decimals) {
    // Adding nothing turns a negative zero into a plain one.
    std::string text = fmt::format("{:.{}f}", rounded + 0.0, decimals);
    // "1.50" becomes "1.5", and "2.00" becomes "2.", whose point goes next. Without decimals the
    // zeros have to stay, or "100" would become "1".
    if (decimals > 0) text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    return text;
}

std::string ToStringUntilDecimalPoint(double value, int point) {
    const double factor = std::pow(10.0, point);
    // In the default rounding mode 0.125 with two decimals goes through 12.5 to 12 and gives
    // "0.12".
    return ToShortestDecimals(std::nearbyint(value * factor) / factor, point);
}

std::string ToPercentStringUntilDecimalPoint(double value, int point) { return ToStringUntilDecimalPoint(value * 100.0, point) + "%"; }

int32_t GetUtf16Length(std::string_view text) {
    int32_t length = 0;
    for (const char c : text) {
        const auto byte = static_cast<uint8_t>(c);
        const bool isFirst = (byte & 0xC0) != 0x80;
        // Continuation bytes add nothing. A first byte from F0 on begins a four-byte character, a
        // surrogate pair in UTF-16, and adds two.
        length += isFirst + (byte >= 0xF0);
    }
    return length;
}

std::string Cut(std::string_view text, int32_t length) {
    size_t end = 0;
    for (size_t next = 0; next < text.size();) {
        // Steps over one whole character, so that `end` never falls inside one.
        do ++next;
        while (next < text.size() && (text[next] & 0xC0) == 0x80);
        if (GetUtf16Length(text.substr(0, next)) > length) break;
        end = next;
    }
    return std::string(text.substr(0, end));
}

std::string ToOneLine(std::string text) {
    for (char& character : text) {
        // Without the cast, the bytes of non-ASCII characters would be negative where char is
        // signed, and would become spaces.
        if (static_cast<unsigned char>(character) < ' ' || character == '\x7F') character = ' ';
    }
    return text;
}

std::string EscapeUrl(std::string_view text) {
    static constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
    std::string escaped;
    for (const char letter : text) {
        // Works byte by byte: "é" gives "%C3%A9".
        if (plain.find(letter) != std::string_view::npos) escaped += letter;
        else escaped += fmt::format("%{:02X}", static_cast<uint8_t>(letter));
    }
    return escaped;
}

bool IsMatchedRegularExpressions(std::string_view text, std::string_view pattern) {
    int error = 0;
    size_t place = 0;
    const std::unique_ptr<pcre2_code, decltype(&pcre2_code_free)> code(
        pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(), PCRE2_UTF | PCRE2_UCP, &error, &place, nullptr), pcre2_code_free);
    if (!code) throw std::invalid_argument(fmt::format("IsMatchedRegularExpressions :: \"{}\" is no pattern from character {} on", pattern, place));
    const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> match(
        pcre2_match_data_create_from_pattern(code.get(), nullptr), pcre2_match_data_free);
    // Negative results are errors as well as plain mismatches, so a text that is no valid UTF-8
    // gives false.
    return pcre2_match(code.get(), reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), 0, 0, match.get(), nullptr) >= 0;
}

}
