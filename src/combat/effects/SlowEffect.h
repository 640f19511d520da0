#pragma once

#include "combat/effects/StatusEffect.h"

class UnitStat;

/// Multiplies how fast its target moves.
class SlowEffect final : public StatusEffect {
public:
    static constexpr int ID = 1;

    struct Settings : StatusEffect::Settings {
        double slowMultiplier = 0.0;

        void Fields(FieldVisitor& fields) {
            StatusEffect::Settings::Fields(fields);
            fields("slowMultiplier", slowMultiplier);
        }
    };

    explicit SlowEffect(const Settings& settings) : StatusEffect(settings), _slowMultiplier(settings.slowMultiplier) {}

    int GetEffectId() const override { return ID; }
    /// The one with the greater multiplier stays.
    bool IsOverride(const IStatusEffect& held) const override;
    /// False for a unit that has no speed.
    bool Apply() override;
    void Deapply() override;

private:
    double _slowMultiplier;
    Ref<UnitStat> _targetAttribute;
};
