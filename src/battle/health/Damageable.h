#pragma once

#include "battle/units/IDamageable.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"

#include <optional>

class FlexibleNumber;
class UnitStats;

/// The health of an ordinary unit. It shows each hit, and sends the unit away when nothing is left. Only while it is
/// enabled can anything hurt or heal.
class Damageable : public Component, public IDamageable {
public:
    /// Seconds.
    static constexpr float FLASH_DURATION = 0.08f;

    /// Raised by the hits in large numbers alone.
    Event<const FlexibleNumber&> OnNewHealthChangedEvent;

    void Initialize(WorldUnit& unit) override;
    void Activate() override;
    void Deactivate() override;

    bool IsEmpty() const override { return false; }
    bool IsDead() const override { return _currentHealth <= 0; }
    bool IsImmune(EDamageType type) const override;
    int64_t GetHealth() const override { return _currentHealth; }
    /// From the unit's stats as they are now, like all numbers here.
    int64_t GetMaxHealth() const override;
    int64_t GetArmor() const override;
    double GetDamageReduction() const override;
    float GetNormalizedHealth() const override;
    void GetHealthAll(int64_t& health, int64_t& maxHealth, float& normalizedHealth) const override;

    WorldUnit& GetUnit() const override { return *_unit; }
    IEffectable* GetEffectable() const override;

    void SetHealthToMax(bool triggerEvent) override;
    void TakeDamage(int64_t damage) override { TakeHit(damage, std::nullopt); }
    void TakeDamage(int64_t damage, double criticalMultiplier) override { TakeHit(damage, criticalMultiplier); }
    /// Only shows the hit: health is no large number.
    void TakeDamage(const FlexibleNumber& damage, double criticalMultiplier);
    void Heal(int64_t amount, bool display) override;
    void Dead() override;
    /// Full health; the unit stays as it is.
    virtual void Revive();

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override { OnDisableEvent(*this); }

protected:
    /// A critical hit has a multiplier, which the damage holds already.
    virtual void TakeHit(int64_t damage, std::optional<double> criticalMultiplier);

    /// What is seen of every hit, besides its number.
    void ShowHit();
    void ShowNumber(Vec3 place, int64_t damage, std::optional<double> criticalMultiplier) const;
    Vec3 GetNumberPlace() const;

    int64_t _currentHealth = 0;

private:
    void SpawnHitEffect();

    /// A set of them.
    EDamageType _damageImmune = EDamageType::None;
    /// From the unit to its numbers.
    Vec3 _damagePopupOffset{0.0f};
    /// It is the player's own: its numbers are those of a loss.
    bool _showsLosses = false;
    EntitySpawn _hitVFXSpawn;
    /// So many in a row, and then none until it was quiet for the interval, in seconds.
    int32_t _maxHitVFXCount = 3;
    float _hitVFXSpawnInterval = 0.5f;
    Vec2 _hitVFXPointRandMin{-0.5f};
    Vec2 _hitVFXPointRandMax{0.5f};
    EntitySpawn _deadVFXSpawn;

    Ref<WorldUnit> _unit;
    /// They may go with the unit's life.
    Ref<UnitStats> _unitStats;
    int32_t _currentHitVFXCount = 0;
    double _lastHitVFXSpawnTime = 0.0;
};
