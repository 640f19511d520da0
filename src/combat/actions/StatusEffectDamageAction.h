#pragma once

#include "battle/effects/StatusEffectGenerator.h"
#include "combat/actions/DamageActions.h"

class WorldUnit;

/// Names a status effect. Hits bring theirs through the StatusEffectProcessor; this does nothing by itself.
class StatusEffectDamageAction : public DamageActionT<WorldUnit> {
public:
    void Invoke(IDamageProcessor*, IDamageable*) const override {}
    void Fields(FieldVisitor& fields) override { fields("statusEffectGenerator", _statusEffectGenerator); }

private:
    const StatusEffectGenerator* _statusEffectGenerator = nullptr;
};

/// The same with a chance.
class RandomStatusEffectDamageAction final : public StatusEffectDamageAction {
public:
    void Fields(FieldVisitor& fields) override {
        StatusEffectDamageAction::Fields(fields);
        fields("rate", _rate);
    }

private:
    float _rate = 0.0f;
};
