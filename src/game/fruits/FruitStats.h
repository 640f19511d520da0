#pragma once

#include "framework/ValueCurves.h"
#include "progression/stats/UnitStats.h"

/// The stat block of a fruit. Its strength is a share of the tree's attack, or what a helping fruit gives each time.
class FruitStats final : public UnitStats {
public:
    double PctDamage = 0.0;
    /// Seconds between two deeds.
    float CooldownTime = 0.0f;
    float Duration = 0.0f;
    /// How far it looks around.
    float Range = 0.0f;

    void Fields(FieldVisitor& fields);

protected:
    void AddStats() override;
};

/// What a fruit gains with its level, or with its awakening.
class LevelFruitStats {
public:
    void AddTo(FruitStats& stats, int32_t level) const { stats.PctDamage += _increasePctDamage.GetValueAt(level); }
    void Fields(FieldVisitor& fields) { fields("increasePctDamage", _increasePctDamage); }

private:
    IncrementalValueDouble _increasePctDamage;
};
