/*
 * Answers the queries of IAttack with fixed refusals, so a unit that can't strike still has an
 * attack to ask. It remembers only its unit and target.
 */
#pragma once

#include "battle/units/IAttack.h"
#include "battle/units/TargetRef.h"

/// That of a unit that never strikes.
class EmptyAttack final : public Component, public IAttack {
public:
    void Initialize(WorldUnit& unit) override { _unit = &unit; }
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    bool IsAttacking() const override { return false; }
    void SetAttackDisabled(bool) override {}

    IDamageable* GetTarget() const override { return _target.Get(); }
    void SetTarget(IDamageable* target) override { _target = target; }
    // Stays false even after SetTarget has stored one, so HasTarget doesn't tell whether GetTarget
    // returns null.
    bool HasTarget() const override { return false; }
    bool IsTargetInAttackRange() const override { return false; }
    void SetTargetMask(LayerMask) override {}

    SceneObject* GetAttackPoint() const override { return nullptr; }
    double GetNextAttackTime() const override { return 0.0; }
    // Dereferences what Initialize stores, so Initialize must come first.
    WorldUnit& GetUnit() const override { return *_unit; }

    void Attack() override {}

private:
    WorldUnit* _unit = nullptr;
    TargetRef _target;
};
