/*
 * Registers the tree's stats by name, works out their totals and names their fields for data.
 * AddStats ties each name to a member and, where given, to a member for its percentage and to an
 * event. UpdateTotals multiplies health, armor, fruit damage and maximum soul by their Final
 * factors and stores the products. A later change shows in those getters only once it has run
 * again.
 */
#include "game/stats/DeathTreeStats.h"

#include "engine/core/Math.h"
#include "game/stats/VT_UnitStatNames.h"

#include <algorithm>
#include <limits>

// No UnitStats::AddStats: the tree neither walks nor strikes.
void DeathTreeStats::AddStats() {
    using Names = VT_UnitStatNames;
    // Shares its event with FinalHealth below, since the total is the product of both and either
    // can move it. Armor and FruitAttackDamage pair up with their Final stats in the same way.
    AddStat(Names::Health, &Health, &HealthPercentAdd, &OnTotalHealthChangedEvent);
    AddStat(Names::Armor, &Armor, &ArmorPercentAdd, &OnTotalArmorChangedEvent);
    AddStat(Names::DamageReduction, &DamageReduction);
    AddStat(Names::ExpAcquireMultiplier, &ExpAcquireMultiplier);
    AddStat(Names::HealthRegen, &HealthRegen);
    AddStat(Names::InitialSoul, &InitialSoul);
    // Has no event, so whoever needs the maximum has to read GetTotalMaxSoul.
    AddStat(Names::MaxSoul, &MaxSoul, &MaxSoulPercentAdd);
    AddStat(Names::SoulRegen, &SoulRegen);
    AddStat(Names::SoulAbsorptionRate, &SoulAbsorptionRate);
    AddStat(Names::FruitAttackDamage, &FruitAttackDamage, &FruitAttackDamagePercentAdd, &OnTotalFruitAttackDamageChangedEvent);
    AddStat(Names::FruitDamageMultiplier, &FruitDamageMultiplier);
    AddStat(Names::FruitHealthRegenMultiplier, &FruitHealthRegenMultiplier);
    AddStat(Names::FruitBuffMultiplier, &FruitBuffMultiplier);
    AddStat(Names::FruitCadaverSummonCountMultiplier, &FruitCadaverSummonCountMultiplier);
    AddStat(Names::FruitSoulRegenMultiplier, &FruitSoulRegenMultiplier);
    AddStat(Names::FinalHealth, &FinalHealth, &FinalHealthPercentAdd, &OnTotalHealthChangedEvent);
    AddStat(Names::FinalArmor, &FinalArmor, &FinalArmorPercentAdd, &OnTotalArmorChangedEvent);
    // No stored total: GetTotalExpAcquireMultiplier multiplies both factors on each call.
    AddStat(Names::FinalExpAcquireMultiplier, &FinalExpAcquireMultiplier);
    AddStat(Names::FinalMaxSoul, &FinalMaxSoul, &FinalMaxSoulPercentAdd);
    AddStat(Names::FinalFruitAttackDamage, &FinalFruitAttackDamage, &FinalFruitAttackDamagePercentAdd, &OnTotalFruitAttackDamageChangedEvent);
    AddStat(Names::StageGoldExpAcquireMultiplier, &StageGoldExpAcquireMultiplier);
    AddStat(Names::TicketCurrencyAcquireMultiplier, &TicketCurrencyAcquireMultiplier);
    AddStat(Names::EnemyArmorDecrease, &EnemyArmorDecrease);
    AddStat(Names::EnemyHealthDecrease, &EnemyHealthDecrease);
    AddStat(Names::EnemyAttackDamageDecrease, &EnemyAttackDamageDecrease);
}

void DeathTreeStats::UpdateTotals() {
    UnitStats::UpdateTotals();
    // A Health of 1000 with a FinalHealth of 1.5 gives 1500.
    _totalHealth = Multiply(FinalHealth, Health);
    _totalArmor = Multiply(FinalArmor, Armor);
    _totalFruitAttackDamage = Multiply(FinalFruitAttackDamage, FruitAttackDamage);
    // In single precision, as soul is counted everywhere.
    const int64_t maxSoul = ToInt64(FinalMaxSoul * static_cast<float>(MaxSoul));
    // Clamped while still 64 bits wide, as 32 bits could not hold a larger value. A MaxSoul of 100
    // with a factor of 1.5 gives 150, a negative product gives 0, and one of three billion gives
    // 2147483647.
    _totalMaxSoul = static_cast<int32_t>(std::clamp<int64_t>(maxSoul, 0, std::numeric_limits<int32_t>::max()));
}

void DeathTreeStats::Fields(FieldVisitor& fields) {
    UnitStats::Fields(fields);
    // The percentages are not among the fields: they follow from the modifiers, not from data.
    fields("FinalHealth", FinalHealth)("HealthRegen", HealthRegen)("InitialSoul", InitialSoul)("MaxSoul", MaxSoul)("FinalMaxSoul", FinalMaxSoul);
    fields("SoulRegen", SoulRegen)("SoulAbsorptionRate", SoulAbsorptionRate)("FruitAttackDamage", FruitAttackDamage);
    fields("FinalFruitAttackDamage", FinalFruitAttackDamage)("FinalArmor", FinalArmor)("ExpAcquireMultiplier", ExpAcquireMultiplier);
    fields("FinalExpAcquireMultiplier", FinalExpAcquireMultiplier)("FruitDamageMultiplier", FruitDamageMultiplier);
    fields("FruitHealthRegenMultiplier", FruitHealthRegenMultiplier)("FruitBuffMultiplier", FruitBuffMultiplier);
    fields("FruitCadaverSummonCountMultiplier", FruitCadaverSummonCountMultiplier)("FruitSoulRegenMultiplier", FruitSoulRegenMultiplier);
    fields("StageGoldExpAcquireMultiplier", StageGoldExpAcquireMultiplier)("TicketCurrencyAcquireMultiplier", TicketCurrencyAcquireMultiplier);
    fields("EnemyArmorDecrease", EnemyArmorDecrease)("EnemyHealthDecrease", EnemyHealthDecrease);
    fields("EnemyAttackDamageDecrease", EnemyAttackDamageDecrease);
}
