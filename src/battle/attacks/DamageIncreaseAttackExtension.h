#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class ExtendableMeleeAttack;

/// Stands beside an attack, whose damage grows with each hit, for the rest of its unit's life.
class DamageIncreaseAttackExtension final : public Component {
public:
    void IncreaseDamage();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _hit.Reset(); }

private:
    double _damageIncreaseMultiplier = 0.0;
    /// How much of its target's health it adds.
    double _maxHealthIncreaseMultiplier = 0.0;
    Subscription _hit;
};
