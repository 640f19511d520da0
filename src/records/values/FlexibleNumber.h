#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

class FieldVisitor;
class Packet;

/// What all big numbers have in common.
struct FlexibleNumberGlobalSettings {
    static constexpr int32_t MaxLength = 8;
    static constexpr int16_t MaxPerElement = 10000;
    /// The unit written after each element.
    static constexpr std::array<std::string_view, 30> DisplayAlphabets = {
        " ", "만", "억", "조", "A", "B", "C", "D", "E", "F", "G", "H", "I", "J", "K",
        "L", "M", "N", "O",  "P", "Q", "R", "S", "T", "U", "V", "W", "X", "Y", "Z"};
    /// In English: the unit of each three digits.
    static constexpr std::array<std::string_view, 11> EnglishUnits = {"", "K", "M", "B", "T", "aa", "ab", "ac", "ad", "ae", "af"};
};

/// A number of up to 32 digits, for amounts that a 64-bit integer can't hold: goals, records, scores. Its two
/// functions ToStringFrom write every large amount that the game shows: "2만 6275", and "26.2K" to English players.
///
/// Element i weighs 10000^i. Whatever fills a number leaves elements of 0 to 9999 and the index of the topmost
/// one that isn't zero.
class FlexibleNumber {
public:
    std::array<int16_t, FlexibleNumberGlobalSettings::MaxLength> values{};
    int32_t highestIndex = 0;

    FlexibleNumber() = default;
    /// From elements, lowest first. What goes past the eighth is left out.
    explicit FlexibleNumber(std::span<const int16_t> elements);

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() { Normalize(); }

    friend std::strong_ordering operator<=>(const FlexibleNumber& a, const FlexibleNumber& b);
    friend bool operator==(const FlexibleNumber& a, const FlexibleNumber& b) { return a.values == b.values; }
    /// The left one unchanged when it is the smaller one.
    friend FlexibleNumber operator-(const FlexibleNumber& a, const FlexibleNumber& b);
    /// Cut to three decimals. Throws std::domain_error for a division by zero.
    friend double operator/(const FlexibleNumber& a, const FlexibleNumber& b);

    /// "1억 2345만": the two topmost elements with their units.
    std::string ToString() const;
    /// All elements, four digits each.
    std::string ToStringNumberOnly() const;
    static std::string ToStringFrom(int64_t number);
    /// Of a number in short notation.
    static std::string ToStringFrom(int32_t highestIndex, int64_t number);

    /// The two topmost elements as one number; scores travel as this and the highest index.
    int64_t GetShortNotationValues() const;
    /// Throws ReadError for what no number has as its short notation.
    void SetShortNotationValues(int32_t index, int64_t value);
    void WritePacketShortly(Packet& packet) const;
    void ReadPacketShortly(Packet& packet);

protected:
    void Normalize();
    /// The other one must not be larger.
    void Subtract(const FlexibleNumber& other);
};
