#pragma once

#include "engine/core/Fields.h"
#include "framework/Chance.h"

/// How often something happens that needn't always happen.
struct EffectChance {
    bool hasRate = false;
    float rate = 0.0f;

    bool IsTriggered() const { return !hasRate || GameUtils::IsRandomTrigger(rate); }

    void Fields(FieldVisitor& fields) { fields("hasRate", hasRate)("rate", rate); }
};
