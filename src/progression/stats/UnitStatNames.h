/*
 * Spells each stat name once, so that the code that registers a stat and the code that looks it up
 * agree. Each string equals the name of its constant. The search in UnitStatCollection is exact,
 * so changing a string here also cuts the link to data that uses the old one.
 */
#pragma once

#include <string_view>

/// The names by which data and code know the stats.
struct UnitStatNames {
    // HeroStats does not register this one, nor Armor or DamageReduction.
    static constexpr std::string_view Health = "Health";
    static constexpr std::string_view Armor = "Armor";
    static constexpr std::string_view MoveSpeed = "MoveSpeed";
    // Multiplied by FinalAttackDamage to give the hero's total attack damage.
    static constexpr std::string_view AttackDamage = "AttackDamage";
    static constexpr std::string_view AttackSpeed = "AttackSpeed";
    static constexpr std::string_view AttackRange = "AttackRange";
    static constexpr std::string_view CriticalRate = "CriticalRate";
    static constexpr std::string_view CriticalMultiplier = "CriticalMultiplier";
    static constexpr std::string_view DamageReduction = "DamageReduction";
    // Multiplied by FinalArmorPenetration in HeroStats::UpdateTotals.
    static constexpr std::string_view ArmorPenetration = "ArmorPenetration";
    static constexpr std::string_view NormalEnemyDamageMultiplier = "NormalEnemyDamageMultiplier";
    static constexpr std::string_view BossDamageMultiplier = "BossDamageMultiplier";
    static constexpr std::string_view BasicAttackDamageMultiplier = "BasicAttackDamageMultiplier";
    // Its product with FinalGoldAcquireMultiplier is formed on each read, as is the one for
    // experience.
    static constexpr std::string_view GoldAcquireMultiplier = "GoldAcquireMultiplier";
    static constexpr std::string_view ExpAcquireMultiplier = "ExpAcquireMultiplier";
    // Counts twice in the hero's power: five times its total, and once more by skill levels.
    static constexpr std::string_view SkillAttackDamage = "SkillAttackDamage";
    static constexpr std::string_view SkillCooldownTimeMultiplier = "SkillCooldownTimeMultiplier";
    static constexpr std::string_view SkillDamageMultiplier = "SkillDamageMultiplier";
    // HeroStats has no stat of this name, only the multiplier for pets.
    static constexpr std::string_view LifeSpan = "LifeSpan";
    // Its total enters the hero's power five times.
    static constexpr std::string_view PetAttackDamage = "PetAttackDamage";
    static constexpr std::string_view PetLifeSpanMultiplier = "PetLifeSpanMultiplier";
    static constexpr std::string_view PetDamageMultiplier = "PetDamageMultiplier";
    // From here to FinalArmor come names that HeroStats does not register, so its collection gives
    // null for them unless something else adds them.
    static constexpr std::string_view SoulCost = "SoulCost";
    static constexpr std::string_view MaxSoulCostStep = "MaxSoulCostStep";
    // Also the name of a field in SkillStats, as are CooldownTime, Duration and Range.
    static constexpr std::string_view PctDamage = "PctDamage";
    static constexpr std::string_view HealthRegen = "HealthRegen";
    static constexpr std::string_view CooldownTime = "CooldownTime";
    static constexpr std::string_view Duration = "Duration";
    // Distinct from AttackRange, which is the one HeroStats registers.
    static constexpr std::string_view Range = "Range";
    static constexpr std::string_view FinalHealth = "FinalHealth";
    static constexpr std::string_view FinalArmor = "FinalArmor";
    // From here to FinalPetAttackDamage each name has a plain partner without the prefix, and
    // HeroStats registers both.
    static constexpr std::string_view FinalAttackDamage = "FinalAttackDamage";
    static constexpr std::string_view FinalArmorPenetration = "FinalArmorPenetration";
    static constexpr std::string_view FinalGoldAcquireMultiplier = "FinalGoldAcquireMultiplier";
    static constexpr std::string_view FinalExpAcquireMultiplier = "FinalExpAcquireMultiplier";
    static constexpr std::string_view FinalSkillAttackDamage = "FinalSkillAttackDamage";
    static constexpr std::string_view FinalPetAttackDamage = "FinalPetAttackDamage";
    // HeroStats registers neither this name nor those that follow.
    static constexpr std::string_view StageGoldExpAcquireMultiplier = "StageGoldExpAcquireMultiplier";
    static constexpr std::string_view TicketCurrencyAcquireMultiplier = "TicketCurrencyAcquireMultiplier";
    static constexpr std::string_view EnemyArmorDecrease = "EnemyArmorDecrease";
    static constexpr std::string_view EnemyHealthDecrease = "EnemyHealthDecrease";
    static constexpr std::string_view EnemyAttackDamageDecrease = "EnemyAttackDamageDecrease";
};
