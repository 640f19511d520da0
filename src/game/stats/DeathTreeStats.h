#pragma once

#include "progression/stats/UnitStats.h"

/// The stat block of the death tree: what it bears, the soul that it holds, what its fruits draw on, and what it does to
/// rewards and enemies. Every multiplier is a factor, also those that weaken enemies: 1 changes nothing.
///
/// The player's own tree has one that collects modifiers and is never active; the tree in the battle shares them.
class DeathTreeStats final : public UnitStats {
public:
    Event<> OnTotalHealthChangedEvent;
    Event<> OnTotalArmorChangedEvent;
    Event<> OnTotalFruitAttackDamageChangedEvent;

    // What data sets, and what then follows the stats.
    double FinalHealth = 1.0;
    /// In a second.
    int64_t HealthRegen = 0;
    /// The share of all soul that it begins a battle with.
    float InitialSoul = 0.0f;
    int32_t MaxSoul = 0;
    float FinalMaxSoul = 1.0f;
    /// In a second.
    int32_t SoulRegen = 0;
    /// The share of all soul that each fallen enemy brings.
    float SoulAbsorptionRate = 0.0f;
    int64_t FruitAttackDamage = 0;
    double FinalFruitAttackDamage = 1.0;
    double FinalArmor = 1.0;
    double ExpAcquireMultiplier = 1.0;
    double FinalExpAcquireMultiplier = 1.0;
    double FruitDamageMultiplier = 1.0;
    double FruitHealthRegenMultiplier = 1.0;
    float FruitBuffMultiplier = 1.0f;
    float FruitCadaverSummonCountMultiplier = 1.0f;
    float FruitSoulRegenMultiplier = 1.0f;
    double StageGoldExpAcquireMultiplier = 1.0;
    double TicketCurrencyAcquireMultiplier = 1.0;
    double EnemyArmorDecrease = 1.0;
    double EnemyHealthDecrease = 1.0;
    double EnemyAttackDamageDecrease = 1.0;

    // By how many per cent the modifiers raise a stat; 0 until it changes for the first time.
    double HealthPercentAdd = 0.0;
    double FinalHealthPercentAdd = 0.0;
    double MaxSoulPercentAdd = 0.0;
    double FinalMaxSoulPercentAdd = 0.0;
    double FruitAttackDamagePercentAdd = 0.0;
    double FinalFruitAttackDamagePercentAdd = 0.0;
    double ArmorPercentAdd = 0.0;
    double FinalArmorPercentAdd = 0.0;

    int64_t GetTotalHealth() const override { return _totalHealth; }
    int64_t GetTotalArmor() const override { return _totalArmor; }
    int32_t GetTotalMaxSoul() const { return _totalMaxSoul; }
    int64_t GetTotalFruitAttackDamage() const { return _totalFruitAttackDamage; }
    double GetTotalExpAcquireMultiplier() const { return ExpAcquireMultiplier * FinalExpAcquireMultiplier; }

    void Fields(FieldVisitor& fields);

protected:
    void AddStats() override;
    void UpdateTotals() override;

private:
    int64_t _totalHealth = 0;
    int64_t _totalArmor = 0;
    int32_t _totalMaxSoul = 0;
    int64_t _totalFruitAttackDamage = 0;
};
