#pragma once

#include "combat/actions/DamageActions.h"
#include "combat/effects/EffectGenerator.h"

class WorldUnit;

/// Names an effect that happens at once. Hits bring theirs through the EffectProcessor; this does nothing by itself.
class InstantEffectDamageAction final : public DamageActionT<WorldUnit> {
public:
    void Invoke(IDamageProcessor*, IDamageable*) const override {}
    void Fields(FieldVisitor& fields) override { fields("instantEffectGenerator", _instantEffectGenerator); }

private:
    const EffectGenerator* _instantEffectGenerator = nullptr;
};
