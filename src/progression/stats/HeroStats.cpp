/*
 * Ties the stats of a hero to the fields that mirror them and derives the totals from these.
 * AddStats pairs each name with its field and, for some, with a field for the percent raise and an
 * event. UpdateTotals multiplies four plain stats by their final ones and keeps the products,
 * which the getters then hand out. The gold and experience totals are instead multiplied in their
 * getters.
 */
#include "progression/stats/HeroStats.h"

#include "engine/core/Math.h"
#include "progression/stats/UnitStatNames.h"

// No UnitStats::AddStats: health, armour and damage reduction are the death tree's.
void HeroStats::AddStats() {
    // A plain stat and its final one share an event, because the total is their product and moves
    // with either of them.
    Event<>* attackChanged = &OnTotalAttackDamageChangedEvent;
    Event<>* skillChanged = &OnTotalSkillAttackDamageChangedEvent;
    Event<>* petChanged = &OnTotalPetAttackDamageChangedEvent;

    // The fields are passed by address so that they can follow their stats; the order of the calls
    // is the order in which the stats are added.
    AddStat(UnitStatNames::MoveSpeed, &MoveSpeed);
    AddStat(UnitStatNames::AttackDamage, &AttackDamage, &AttackDamagePercentAdd, attackChanged);
    AddStat(UnitStatNames::AttackSpeed, &AttackSpeed);
    AddStat(UnitStatNames::AttackRange, &AttackRange);
    AddStat(UnitStatNames::CriticalRate, &CriticalRate);
    AddStat(UnitStatNames::CriticalMultiplier, &CriticalMultiplier);
    // This one and the experience multiplier get neither a percent field nor an event, so a
    // listener has to go to the stat itself.
    AddStat(UnitStatNames::GoldAcquireMultiplier, &GoldAcquireMultiplier);
    AddStat(UnitStatNames::ExpAcquireMultiplier, &ExpAcquireMultiplier);
    // Has a percent field but no event: the total is recomputed without a notice of its own.
    AddStat(UnitStatNames::ArmorPenetration, &ArmorPenetration, &ArmorPenetrationPercentAdd);
    AddStat(UnitStatNames::NormalEnemyDamageMultiplier, &NormalEnemyDamageMultiplier);
    AddStat(UnitStatNames::BossDamageMultiplier, &BossDamageMultiplier);
    AddStat(UnitStatNames::BasicAttackDamageMultiplier, &BasicAttackDamageMultiplier);
    // The event given here is one of the three that HeroPowerTracer watches, so a change of this
    // stat also leads to a new hero power.
    AddStat(UnitStatNames::SkillAttackDamage, &SkillAttackDamage, &SkillAttackDamagePercentAdd, skillChanged);
    AddStat(UnitStatNames::SkillDamageMultiplier, &SkillDamageMultiplier);
    AddStat(UnitStatNames::SkillCooldownTimeMultiplier, &SkillCooldownTimeMultiplier);
    AddStat(UnitStatNames::PetAttackDamage, &PetAttackDamage, &PetAttackDamagePercentAdd, petChanged);
    AddStat(UnitStatNames::PetDamageMultiplier, &PetDamageMultiplier);
    AddStat(UnitStatNames::PetLifeSpanMultiplier, &PetLifeSpanMultiplier);
    // Works as a factor on AttackDamage, hence the same event as there. A raise of 10 per cent on
    // either one raises the total by 10 per cent.
    AddStat(UnitStatNames::FinalAttackDamage, &FinalAttackDamage, &FinalAttackDamagePercentAdd, attackChanged);
    AddStat(UnitStatNames::FinalArmorPenetration, &FinalArmorPenetration, &FinalArmorPenetrationPercentAdd);
    AddStat(UnitStatNames::FinalGoldAcquireMultiplier, &FinalGoldAcquireMultiplier);
    AddStat(UnitStatNames::FinalExpAcquireMultiplier, &FinalExpAcquireMultiplier);
    AddStat(UnitStatNames::FinalSkillAttackDamage, &FinalSkillAttackDamage, &FinalSkillAttackDamagePercentAdd, skillChanged);
    AddStat(UnitStatNames::FinalPetAttackDamage, &FinalPetAttackDamage, &FinalPetAttackDamagePercentAdd, petChanged);
}

// The base class goes first, then the four products are stored. A final attack damage of 1.5 and
// an attack damage of 200 give a total of 300. The final fields default to 0, so a hero whose data
// leaves one out has a total of 0 there, however high the plain stat is.
void HeroStats::UpdateTotals() {
    UnitStats::UpdateTotals();
    _totalAttackDamage = Multiply(FinalAttackDamage, AttackDamage);
    _totalArmorPenetration = Multiply(FinalArmorPenetration, ArmorPenetration);
    _totalSkillAttackDamage = Multiply(FinalSkillAttackDamage, SkillAttackDamage);
    _totalPetAttackDamage = Multiply(FinalPetAttackDamage, PetAttackDamage);
}

// Names the base values only. Totals and percent raises are left out because they are worked out
// from the stats. A new hero stat that data can set needs an entry here as well as one in
// AddStats. AttackDamage is declared by the base class and so is not listed.
void HeroStats::Fields(FieldVisitor& fields) {
    UnitStats::Fields(fields);
    fields("FinalAttackDamage", FinalAttackDamage)("ArmorPenetration", ArmorPenetration)("FinalArmorPenetration", FinalArmorPenetration);
    fields("BasicAttackDamageMultiplier", BasicAttackDamageMultiplier)("NormalEnemyDamageMultiplier", NormalEnemyDamageMultiplier);
    fields("BossDamageMultiplier", BossDamageMultiplier)("GoldAcquireMultiplier", GoldAcquireMultiplier);
    fields("FinalGoldAcquireMultiplier", FinalGoldAcquireMultiplier)("ExpAcquireMultiplier", ExpAcquireMultiplier);
    fields("FinalExpAcquireMultiplier", FinalExpAcquireMultiplier)("SkillAttackDamage", SkillAttackDamage);
    fields("FinalSkillAttackDamage", FinalSkillAttackDamage)("SkillDamageMultiplier", SkillDamageMultiplier);
    fields("SkillCooldownTimeMultiplier", SkillCooldownTimeMultiplier)("PetAttackDamage", PetAttackDamage);
    fields("FinalPetAttackDamage", FinalPetAttackDamage)("PetDamageMultiplier", PetDamageMultiplier)("PetLifeSpanMultiplier", PetLifeSpanMultiplier);
}
