#pragma once

#include "progression/stats/UnitStats.h"

/// The stat block of a hero. Each "final" stat multiplies what all modifiers of its plain one have come to.
///
/// The player's own hero has one that collects the modifiers of all that was grown, and is never active; the hero in
/// the battle has a copy that shares them, so that what happens in a battle stays there.
class HeroStats : public UnitStats {
public:
    Event<> OnTotalAttackDamageChangedEvent;
    Event<> OnTotalSkillAttackDamageChangedEvent;
    Event<> OnTotalPetAttackDamageChangedEvent;

    // What data sets, and what then follows the stats.
    double FinalAttackDamage = 0.0;
    int64_t ArmorPenetration = 0;
    double FinalArmorPenetration = 0.0;
    double BasicAttackDamageMultiplier = 0.0;
    double NormalEnemyDamageMultiplier = 0.0;
    double BossDamageMultiplier = 0.0;
    double GoldAcquireMultiplier = 0.0;
    double FinalGoldAcquireMultiplier = 0.0;
    double ExpAcquireMultiplier = 0.0;
    double FinalExpAcquireMultiplier = 0.0;
    int64_t SkillAttackDamage = 0;
    double FinalSkillAttackDamage = 0.0;
    double SkillDamageMultiplier = 0.0;
    float SkillCooldownTimeMultiplier = 0.0f;
    int64_t PetAttackDamage = 0;
    double FinalPetAttackDamage = 0.0;
    double PetDamageMultiplier = 0.0;
    float PetLifeSpanMultiplier = 0.0f;

    // By how many per cent the modifiers raise a stat; 0 until it changes for the first time.
    double AttackDamagePercentAdd = 0.0;
    double FinalAttackDamagePercentAdd = 0.0;
    double ArmorPenetrationPercentAdd = 0.0;
    double FinalArmorPenetrationPercentAdd = 0.0;
    double SkillAttackDamagePercentAdd = 0.0;
    double FinalSkillAttackDamagePercentAdd = 0.0;
    double PetAttackDamagePercentAdd = 0.0;
    double FinalPetAttackDamagePercentAdd = 0.0;

    /// The same base values in a new block.
    virtual std::unique_ptr<HeroStats> Clone() const { return std::make_unique<HeroStats>(CloneFields(*this)); }

    int64_t GetTotalAttackDamage() const override { return _totalAttackDamage; }
    int64_t GetTotalArmorPenetration() const { return _totalArmorPenetration; }
    virtual int64_t GetTotalSkillAttackDamage() const { return _totalSkillAttackDamage; }
    virtual int64_t GetTotalPetAttackDamage() const { return _totalPetAttackDamage; }
    virtual double GetTotalGoldAcquireMultiplier() const { return GoldAcquireMultiplier * FinalGoldAcquireMultiplier; }
    virtual double GetTotalExpAcquireMultiplier() const { return ExpAcquireMultiplier * FinalExpAcquireMultiplier; }
    double GetTotalBasicAttackDamageMultiplier() const { return BasicAttackDamageMultiplier; }
    double GetTotalNormalEnemyDamageMultiplier() const { return NormalEnemyDamageMultiplier; }
    double GetTotalBossDamageMultiplier() const { return BossDamageMultiplier; }
    double GetTotalSkillDamageMultiplier() const { return SkillDamageMultiplier; }
    float GetTotalSkillCooldownTimeMultiplier() const { return SkillCooldownTimeMultiplier; }
    double GetTotalPetDamageMultiplier() const { return PetDamageMultiplier; }

    void Fields(FieldVisitor& fields);

protected:
    void AddStats() override;
    void UpdateTotals() override;

private:
    int64_t _totalAttackDamage = 0;
    int64_t _totalArmorPenetration = 0;
    int64_t _totalSkillAttackDamage = 0;
    int64_t _totalPetAttackDamage = 0;
};
