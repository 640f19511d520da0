/*
 * Stores the unit of a damageable without health and reports zeros for it, while its effectable
 * still comes from the unit.
 */
#include "battle/health/EmptyDamageable.h"

#include "battle/units/WorldUnit.h"

void EmptyDamageable::Initialize(WorldUnit& unit) { _unit = &unit; }

void EmptyDamageable::GetHealthAll(int64_t& health, int64_t& maxHealth, float& normalizedHealth) const {
    health = maxHealth = 0;
    normalizedHealth = 0.0f;
}

IEffectable* EmptyDamageable::GetEffectable() const { return _unit ? _unit->GetEffectable() : nullptr; }
