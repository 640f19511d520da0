/*
 * Adds, subtracts and converts a number whose elements stand in `values`, lowest first, in base
 * `Base`; highestIndex marks the top one.
 */
#include "records/values/ObscuredFlexibleNumber.h"

#include "engine/core/Math.h"

static constexpr uint64_t Base = FlexibleNumberGlobalSettings::MaxPerElement;

void ObscuredFlexibleNumber::SetNumber(int64_t number) {
    values.fill(0);
    highestIndex = 0;
    *this += number;
}

ObscuredFlexibleNumber& ObscuredFlexibleNumber::operator+=(int64_t amount) {
    if (amount <= 0) return *this;
    uint64_t rest = static_cast<uint64_t>(amount);
    // `rest` is the carry: the remainder stays in this element and the quotient moves on to the
    // next.
    for (int16_t& value : values) {
        rest += static_cast<uint64_t>(value);
        value = static_cast<int16_t>(rest % Base);
        rest /= Base;
    }
    // A carry beyond the last element means overflow, so the number becomes the largest one.
    if (rest > 0) values.fill(Base - 1);
    Normalize();
    return *this;
}

ObscuredFlexibleNumber& ObscuredFlexibleNumber::operator-=(int64_t amount) {
    const ObscuredFlexibleNumber other(amount);
    // Subtract needs a minuend that is at least as large.
    if (*this >= other) Subtract(other);
    return *this;
}

int64_t ObscuredFlexibleNumber::ToLong() const {
    int64_t number = 0;
    // Saturating steps hold a number beyond int64 at the limit instead of wrapping.
    for (int32_t i = highestIndex; i >= 0; --i) number = SaturatingAdd(SaturatingMultiply(number, Base), values[i]);
    return number;
}

std::string ObscuredFlexibleNumber::ToString() const {
    if (highestIndex == 0 || values[highestIndex - 1] > 0) return FlexibleNumber::ToString();
    return ToStringFrom(highestIndex, values[highestIndex]);
}
