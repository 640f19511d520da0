#pragma once

#include "battle/units/IUnitPart.h"
#include "engine/scene/LayerTable.h"

class IDamageable;
class SceneObject;

/// How a unit strikes whom it has as its target.
class IAttack : public IUnitPart {
public:
    /// One of its attacks is under way.
    virtual bool IsAttacking() const = 0;
    virtual void SetAttackDisabled(bool isDisabled) = 0;

    /// None, or one that can still be hit.
    virtual IDamageable* GetTarget() const = 0;
    virtual void SetTarget(IDamageable* target) = 0;
    virtual bool HasTarget() const = 0;
    virtual bool IsTargetInAttackRange() const = 0;
    virtual void SetTargetMask(LayerMask mask) = 0;

    /// Where projectiles and effects begin.
    virtual SceneObject* GetAttackPoint() const = 0;
    /// In game time.
    virtual double GetNextAttackTime() const = 0;
    virtual WorldUnit& GetUnit() const = 0;

    /// Does nothing where it isn't allowed yet.
    virtual void Attack() = 0;
};
