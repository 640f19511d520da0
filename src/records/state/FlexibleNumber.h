#pragma once

#include "engine/core/Fields.h"

namespace NewModels {

/// A big number as it is stored: element i weighs 10000^i, and there are as many elements as the number needs.
struct FlexibleNumber {
    std::vector<int16_t> values;

    void Fields(FieldVisitor& fields) { fields("values", values); }
    /// Its count takes one byte.
    void ByteFields(FieldVisitor& fields);
};

}

namespace Models {

struct FlexibleNumber : NewModels::FlexibleNumber {};

}
