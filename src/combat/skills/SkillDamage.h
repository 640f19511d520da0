#pragma once

#include "engine/core/Fields.h"

enum class ESkillDamageType { None, Default, PctDamage };

/// How strong a skill is, in one number or the other.
struct SkillDamage {
    ESkillDamageType type = ESkillDamageType::None;
    int64_t damage = 0;
    double pctDamage = 0.0;

    void Fields(FieldVisitor& fields) { fields("type", type)("damage", damage)("pctDamage", pctDamage); }
};
