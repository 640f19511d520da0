#pragma once

#include "engine/core/Fields.h"

/// A number that grows with the soul spent on it.
struct SoulValueInt {
    int32_t baseValue = 0;
    int32_t soulBuffValue = 0;

    int32_t GetValueAt(int32_t soulStep) const { return baseValue + soulBuffValue * soulStep; }

    void Fields(FieldVisitor& fields) { fields("baseValue", baseValue)("soulBuffValue", soulBuffValue); }
};
