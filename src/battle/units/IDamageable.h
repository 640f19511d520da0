#pragma once

#include "battle/units/IUnitPart.h"
#include "battle/damage/EDamageType.h"
#include "engine/core/Event.h"

#include <cstdint>

class IEffectable;

/// The health of a unit: what every hit and every target is about. Whoever keeps one keeps an EntityRef to its unit,
/// or a Ref together with the unit's instance id.
class IDamageable : public IUnitPart {
public:
    /// With what was taken, in full, also where less was left; with what was healed; or with 0 where it was set.
    Event<int64_t> OnHealthChangedEvent;
    Event<IDamageable&> OnDeadChangedEvent;
    /// It can't be a target any more.
    Event<IDamageable&> OnDisableEvent;

    /// Nothing is there that could be hurt.
    virtual bool IsEmpty() const = 0;
    virtual bool IsDead() const = 0;
    virtual bool IsImmune(EDamageType type) const = 0;
    virtual int64_t GetHealth() const = 0;
    virtual int64_t GetMaxHealth() const = 0;
    virtual int64_t GetArmor() const = 0;
    virtual double GetDamageReduction() const = 0;
    /// From 0 to 1.
    virtual float GetNormalizedHealth() const = 0;
    virtual void GetHealthAll(int64_t& health, int64_t& maxHealth, float& normalizedHealth) const = 0;

    virtual WorldUnit& GetUnit() const = 0;
    virtual IEffectable* GetEffectable() const = 0;

    virtual void SetHealthToMax(bool triggerEvent) = 0;
    virtual void TakeDamage(int64_t damage) = 0;
    /// A critical hit; the damage holds the multiplier already.
    virtual void TakeDamage(int64_t damage, double criticalMultiplier) = 0;
    virtual void Heal(int64_t amount, bool display) = 0;
    virtual void Dead() = 0;
};
