#pragma once

#include "engine/core/Fields.h"

/// A number that grows with the soul spent on it.
struct SoulValueFloat {
    float baseValue = 0.0f;
    float soulBuffValue = 0.0f;

    void Fields(FieldVisitor& fields) { fields("baseValue", baseValue)("soulBuffValue", soulBuffValue); }
};
