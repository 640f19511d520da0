#pragma once

#include "battle/effects/IEffect.h"
#include "combat/actions/DamageActions.h"
#include "combat/effects/EffectGenerator.h"
#include "combat/projectiles/ProjectileEffect.h"
#include "engine/core/Event.h"

class IDamageable;

// What gives soul back to the tree.

class SoulAbsorbDamageAction final : public DamageActionT<WorldUnit> {
public:
    void Invoke(IDamageProcessor* damageProcessor, IDamageable* target) const override;
};

/// Whoever is hit, the tree on the field gains.
class SoulAbsorbEffect final : public IEffect {
public:
    /// A share of all that the tree can hold.
    explicit SoulAbsorbEffect(float absorbRate) : _absorbRate(absorbRate) {}

    void SetCaster(EntityRef<WorldUnit>) override {}
    void SetTarget(IEffectable&) override {}
    bool Apply() override;
    void Deapply() override {}

private:
    float _absorbRate;
};

class SoulAbsorbEffectGenerator final : public EffectGenerator {
public:
    std::unique_ptr<IEffect> GenerateEffect() const override;
};

/// The tree of whoever sent the projectile gains from its hits.
class SoulAbsorbProjectileEffect final : public ProjectileEffect {
public:
    void Apply() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _hit.Reset(); }

private:
    /// Only from hits that kill; then the other doesn't count.
    bool _absorbTargetDead = false;
    bool _absorbOnHit = false;
    Subscription _hit;
};
