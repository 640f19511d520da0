/*
 * Visits a number's elements behind a count of one byte, so more than 255 are refused, and reading
 * sizes values by that count first.
 */
#include "records/state/FlexibleNumber.h"

#include <limits>

void NewModels::FlexibleNumber::ByteFields(FieldVisitor& fields) {
    if (values.size() > std::numeric_limits<uint8_t>::max()) throw std::length_error("FlexibleNumber::ByteFields :: too many elements");
    uint8_t count = static_cast<uint8_t>(values.size());
    fields("count", count);
    if (fields.IsReading()) values.assign(count, 0);
    for (int16_t& value : values) fields("", value);
}
