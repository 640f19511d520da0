#pragma once

#include "battle/effects/EEffectStatus.h"
#include "battle/units/IUnitPart.h"

#include <memory>

class IAttack;
class IMovement;
class IStatusEffect;
class UnitStatCollection;

/// Carries the hindrances and favours that a unit is under.
class IEffectable : public IUnitPart {
public:
    /// Otherwise nothing can be put on it.
    virtual bool IsActiveAndEnabled() const = 0;
    virtual WorldUnit& GetUnit() const = 0;
    /// What effects work on; each may be missing.
    virtual UnitStatCollection* GetAttributeCollection() const = 0;
    virtual IMovement* GetMovement() const = 0;
    virtual IAttack* GetAttack() const = 0;

    /// All that it is under.
    virtual EEffectStatus GetStatus() const = 0;
    virtual bool IsImmune(EEffectStatus status) const = 0;

    /// Refuses quietly what it is immune to, and what is weaker than what it holds already.
    virtual void ApplyEffect(std::shared_ptr<IStatusEffect> effect) = 0;
    virtual void RemoveEffect(int effectId) = 0;
};
