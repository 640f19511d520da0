/*
 * Answers the whole IDamageable interface without keeping a health: numbers are zero, and hits,
 * heals and death requests do nothing. Callers recognize it by IsEmpty.
 */
#pragma once

#include "battle/units/IDamageable.h"
#include "engine/scene/Component.h"

/// In the place of a health, for a unit that nothing can hurt: hits pass it over.
class EmptyDamageable final : public Component, public IDamageable {
public:
    void Initialize(WorldUnit& unit) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    bool IsEmpty() const override { return true; }
    // Not dead in spite of a health of 0, so a caller has to ask this and not compare GetHealth
    // with zero.
    bool IsDead() const override { return false; }
    bool IsImmune(EDamageType) const override { return false; }
    int64_t GetHealth() const override { return 0; }
    int64_t GetMaxHealth() const override { return 0; }
    int64_t GetArmor() const override { return 0; }
    double GetDamageReduction() const override { return 0.0; }
    float GetNormalizedHealth() const override { return 0.0f; }
    void GetHealthAll(int64_t& health, int64_t& maxHealth, float& normalizedHealth) const override;

    // Needs Initialize to have run, as the pointer is not checked here.
    WorldUnit& GetUnit() const override { return *_unit; }
    IEffectable* GetEffectable() const override;

    void SetHealthToMax(bool) override {}
    void TakeDamage(int64_t) override {}
    void TakeDamage(int64_t, double) override {}
    void Heal(int64_t, bool) override {}
    void Dead() override {}

private:
    Ref<WorldUnit> _unit;
};
