#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Small texts around numbers, and the one door to regular expressions.
namespace StringUtils {

/// "Lv.7"
std::string GetLevelStr(int32_t level);
/// Rounded to so many decimals, halves to the even digit; zeros at the end are left out.
std::string ToStringUntilDecimalPoint(double value, int point);
/// The same of a hundred times the value, with "%".
std::string ToPercentStringUntilDecimalPoint(double value, int point);
/// A number that was rounded to so many decimals, without zeros at the end and never with an exponent.
std::string ToShortestDecimals(double rounded, int decimals);

/// Limits of texts that players write are in UTF-16 units: a Hangul syllable counts one, most emoji two.
int32_t GetUtf16Length(std::string_view text);
/// At most so many of them. A character is kept whole or not at all.
std::string Cut(std::string_view text, int32_t length);

/// With a space for each control character: what one player wrote can't begin a line that looks like another's.
std::string ToOneLine(std::string text);

/// For a part of a link: "A B" is "A%20B".
std::string EscapeUrl(std::string_view text);

/// Whether the pattern matches anywhere in the text. Both are UTF-8, and classes such as \p{Hangul} work. Throws
/// std::invalid_argument for what is no pattern.
bool IsMatchedRegularExpressions(std::string_view text, std::string_view pattern);

}
