#pragma once

#include "engine/core/Fields.h"
#include "framework/ValueCurves.h"

/// What a skill that the player owns does, by numbers.
struct SkillStats {
    double PctDamage = 0.0;
    float CooldownTime = 0.0f;
    float Duration = 0.0f;
    float DamageInterval = 0.0f;
    float Range = 0.0f;

    double GetTotalPctDamage() const { return PctDamage; }
    float GetTotalCooldownTime() const { return CooldownTime; }

    void Fields(FieldVisitor& fields) {
        fields("PctDamage", PctDamage)("CooldownTime", CooldownTime)("Duration", Duration)("DamageInterval", DamageInterval)("Range", Range);
    }
};

/// What a skill gains with its level.
class LevelSkillStats {
public:
    void AddTo(SkillStats& stats, int32_t level) const { stats.PctDamage += _increasePctDamage.GetValueAt(level); }

    void Fields(FieldVisitor& fields) { fields("increasePctDamage", _increasePctDamage); }

private:
    IncrementalValueDouble _increasePctDamage;
};
