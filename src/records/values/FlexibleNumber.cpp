/*
 * Does arithmetic on numbers stored as eight elements of base 10000, lowest first, and writes them
 * as text for players. Normalize restores the rule that elements lie in 0 to 9999 and highestIndex
 * points to the topmost nonzero one; comparison, division and text rely on it. Text takes one of
 * two ways by language: groups of four digits with their units, or groups of three in English.
 * Short notation keeps just the two topmost elements, for packets and scores.
 */
#include "records/values/FlexibleNumber.h"

#include "engine/core/Fields.h"
#include "engine/ui/Texts.h"
#include "records/values/Packet.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

static constexpr int32_t MaxLength = FlexibleNumberGlobalSettings::MaxLength;
static constexpr int16_t MaxPerElement = FlexibleNumberGlobalSettings::MaxPerElement;
static constexpr auto& Units = FlexibleNumberGlobalSettings::DisplayAlphabets;

FlexibleNumber::FlexibleNumber(std::span<const int16_t> elements) {
    std::copy_n(elements.begin(), std::min(elements.size(), values.size()), values.begin());
    Normalize();
}

void FlexibleNumber::Fields(FieldVisitor& fields) { fields("values", values)("highestIndex", highestIndex); }

// Carries upwards and counts negative elements as 0: {12345, 9999} becomes {2345, 0, 1} with
// highestIndex 2. The sum is an int because an int16_t ends at 32767.
void FlexibleNumber::Normalize() {
    int carry = 0;
    for (int16_t& value : values) {
        const int sum = std::max<int>(value, 0) + carry;
        value = static_cast<int16_t>(sum % MaxPerElement);
        carry = sum / MaxPerElement;
    }
    // A carry left after the last element means that the number is too large; it becomes the
    // largest one, all nines.
    if (carry > 0) values.fill(MaxPerElement - 1);
    // Found anew from the top, so an index that was read is never relied on. Zero ends with index
    // 0.
    highestIndex = MaxLength - 1;
    while (highestIndex > 0 && values[highestIndex] == 0) --highestIndex;
}

std::strong_ordering operator<=>(const FlexibleNumber& a, const FlexibleNumber& b) {
    // Reverse iterators put the heaviest element first, so the first difference decides.
    return std::lexicographical_compare_three_way(a.values.rbegin(), a.values.rend(), b.values.rbegin(), b.values.rend());
}

void FlexibleNumber::Subtract(const FlexibleNumber& other) {
    int borrow = 0;
    for (int32_t i = 0; i < MaxLength; ++i) {
        // Borrows as on paper: {0, 1} minus {1, 0} gives 9999 with a borrow, then 0, which is
        // {9999, 0}.
        const int difference = values[i] - other.values[i] - borrow;
        borrow = difference < 0 ? 1 : 0;
        values[i] = static_cast<int16_t>(difference + borrow * MaxPerElement);
    }
    Normalize();
}

FlexibleNumber operator-(const FlexibleNumber& a, const FlexibleNumber& b) {
    FlexibleNumber difference = a;
    if (a >= b) difference.Subtract(b);
    return difference;
}

double operator/(const FlexibleNumber& a, const FlexibleNumber& b) {
    // The largest number times 1000 still fits 128 bits.
    const auto toInteger = [](const FlexibleNumber& number) {
        unsigned __int128 integer = 0;
        for (int32_t i = number.highestIndex; i >= 0; --i) integer = integer * MaxPerElement + unsigned(number.values[i]);
        return integer;
    };
    const unsigned __int128 divisor = toInteger(b);
    if (divisor == 0) throw std::domain_error("FlexibleNumber :: division by zero");
    // Multiplying before the integer division keeps three decimals: 2 / 3 gives 2000 / 3 = 666, so
    // 0.666.
    return static_cast<double>(toInteger(a) * 1000 / divisor) / 1000.0;
}

// ---- as players read it

static bool IsEnglish() { return Texts::GetLanguage() == ELanguage::English; }

/// Up to 9999 as it is, then three digits and the unit. Cut, never rounded up: nobody should believe that he has enough.
static std::string ToEnglish(std::string_view digits) {
    if (digits.size() <= 4) return std::string(digits);
    // "26275" has unit 1 and two whole digits, which leaves one decimal: "26.2K". There are always
    // three digits in all.
    const size_t unit = (digits.size() - 1) / 3;
    // Past the last unit, from 34 digits on, the number is written out.
    if (unit >= FlexibleNumberGlobalSettings::EnglishUnits.size()) return std::string(digits);
    const size_t whole = digits.size() - unit * 3;
    std::string text(digits.substr(0, whole));
    // "10K", not "10.0K".
    const std::string_view part = digits.substr(whole, 3 - whole);
    // Without a digit other than 0, find_last_not_of returns npos, and adding 1 wraps it to 0, so
    // no point is written.
    if (const size_t end = part.find_last_not_of('0') + 1; end > 0) text.append(".").append(part.substr(0, end));
    text += FlexibleNumberGlobalSettings::EnglishUnits[unit];
    return text;
}

std::string FlexibleNumber::ToString() const {
    if (IsEnglish()) {
        const std::string digits = ToStringNumberOnly();
        // Elements are padded to four digits, so leading zeros go. The min keeps one digit of a
        // number that is all zeros.
        return ToEnglish(std::string_view(digits).substr(std::min(digits.find_first_not_of('0'), digits.size() - 1)));
    }
    std::string text = fmt::format("{}{}", values[highestIndex], Units[highestIndex]);
    if (highestIndex == 0) return text;
    text += ' ';
    const int32_t next = highestIndex - 1;
    if (values[next] > 0) text += fmt::format("{}{}", values[next], Units[next]);
    return text;
}

std::string FlexibleNumber::ToStringNumberOnly() const {
    std::string text;
    for (int32_t i = highestIndex; i >= 0; --i) text += fmt::format("{:04}", values[i]);
    return text;
}

std::string FlexibleNumber::ToStringFrom(int64_t number) {
    // ToEnglish counts characters, and a minus sign would pass for a digit.
    if (IsEnglish()) return number < 0 ? std::to_string(number) : ToEnglish(std::to_string(number));
    int32_t index = 0;
    for (int64_t rest = number; rest >= MaxPerElement; rest /= MaxPerElement) ++index;
    return ToStringFrom(index, number);
}

std::string FlexibleNumber::ToStringFrom(int32_t highestIndex, int64_t number) {
    int64_t top = number;
    int64_t next = 0;
    // Leaves the two topmost elements: 123456789 ends with top 1 and next 2345.
    while (top >= MaxPerElement) {
        next = top % MaxPerElement;
        top /= MaxPerElement;
    }
    // A number of two elements can't have its top at index 0, since the lower one would have no
    // place.
    const int32_t lowestIndex = number >= MaxPerElement ? 1 : 0;
    const bool isOutside = highestIndex < lowestIndex || highestIndex >= static_cast<int32_t>(Units.size());
    if (isOutside) return std::to_string(number);
    // Zeros stand in for the elements that short notation left out: 26275 at index 3 gets eight of
    // them and reads "2.62T".
    if (IsEnglish()) return ToEnglish(std::to_string(number) + std::string(static_cast<size_t>(highestIndex - lowestIndex) * 4, '0'));
    std::string text = fmt::format("{}{}", top, Units[highestIndex]);
    if (next > 0) text += fmt::format(" {}{}", next, Units[highestIndex - 1]);
    return text;
}

int64_t FlexibleNumber::GetShortNotationValues() const {
    if (highestIndex == 0) return values[0];
    return int64_t{values[highestIndex]} * MaxPerElement + values[highestIndex - 1];
}

void FlexibleNumber::SetShortNotationValues(int32_t index, int64_t value) {
    if (index < 0 || index >= MaxLength) throw ReadError("FlexibleNumber :: no such element");
    // One element at index 0, two above it: the value must be below 10000 or 100000000.
    const int64_t limit = index == 0 ? MaxPerElement : int64_t{MaxPerElement} * MaxPerElement;
    if (value < 0 || value >= limit) throw ReadError("FlexibleNumber :: no short notation");
    values.fill(0);
    if (index > 0) values[index - 1] = static_cast<int16_t>(value % MaxPerElement);
    values[index] = static_cast<int16_t>(index > 0 ? value / MaxPerElement : value);
    // A value below 10000 at a higher index has an empty top element, so highestIndex moves down:
    // index 2 with value 5 ends at index 1.
    Normalize();
}

void FlexibleNumber::WritePacketShortly(Packet& packet) const {
    packet.Write(highestIndex);
    packet.Write(GetShortNotationValues());
}

void FlexibleNumber::ReadPacketShortly(Packet& packet) {
    // Read in a statement of its own, since C++ doesn't fix the order in which arguments are
    // evaluated and the index comes first in the packet.
    const int32_t index = packet.ReadInt();
    SetShortNotationValues(index, packet.ReadLong());
}
