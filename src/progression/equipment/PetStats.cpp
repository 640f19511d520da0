/*
 * Names the stats of a pet and works out what level and awakening add to a block of them. Level
 * gains come from curves, awakening gains from lists in which a missing entry changes nothing. Pet
 * applies both to a block before it initialises it, level first.
 */
#include "progression/equipment/PetStats.h"

#include "progression/stats/UnitStatNames.h"

// No UnitStats::AddStats: a pet can't be hurt.
void PetStats::AddStats() {
    AddStat(UnitStatNames::MoveSpeed, &MoveSpeed);
    AddStat(UnitStatNames::AttackDamage, &AttackDamage);
    AddStat(UnitStatNames::AttackSpeed, &AttackSpeed);
    AddStat(UnitStatNames::AttackRange, &AttackRange);
    AddStat(UnitStatNames::CriticalRate, &CriticalRate);
    AddStat(UnitStatNames::CriticalMultiplier, &CriticalMultiplier);
    // From here on they are the stats that PetStats declares itself; those above are inherited.
    AddStat(UnitStatNames::PctDamage, &PctDamage);
    AddStat(UnitStatNames::LifeSpan, &LifeSpan);
    AddStat(UnitStatNames::SoulCost, &SoulCost);
    AddStat(UnitStatNames::MaxSoulCostStep, &MaxSoulCostStep);
}

void PetStats::Fields(FieldVisitor& fields) {
    UnitStats::Fields(fields);
    fields("PctDamage", PctDamage)("LifeSpan", LifeSpan)("SoulCost", SoulCost)("MaxSoulCostStep", MaxSoulCostStep);
}

void LevelPetStats::AddTo(PetStats& stats, int32_t level) const {
    stats.PctDamage += _increasePctDamage.GetValueAt(level);
    stats.SoulCost += _soulCost.GetValueAt(level);
}

template <class T>
static T GetAt(const std::vector<T>& values, int32_t index, T otherwise) {
    // The index is tested at both ends, so a negative one gets the neutral value too: 1 for the
    // multiplier, 0 for whatever is added.
    return index >= 0 && index < std::ssize(values) ? values[index] : otherwise;
}

void AwakeningPetStats::AddTo(PetStats& stats, int32_t awakening) const {
    // Scales the sum of base and level, so it has to come after LevelPetStats::AddTo. Entries are
    // totals and don't pile up: awakening 2 takes entry 2 alone, not entries 0 to 2 together.
    stats.PctDamage *= GetAt(_attackDamageMultiplier, awakening, 1.0);
    stats.MoveSpeed += GetAt(_moveSpeed, awakening, 0.0f);
    stats.AttackSpeed += GetAt(_attackSpeed, awakening, 0.0f);
    stats.AttackRange += GetAt(_attackRange, awakening, 0.0f);
    stats.LifeSpan += GetAt(_lifeSpan, awakening, 0.0f);
    stats.SoulCost += GetAt(_soulCost, awakening, 0);
    stats.MaxSoulCostStep += GetAt(_maxSoulCostStep, awakening, 0);
}

void AwakeningPetStats::Fields(FieldVisitor& fields) {
    fields("moveSpeed", _moveSpeed)("attackDamageMultiplier", _attackDamageMultiplier)("attackSpeed", _attackSpeed)("attackRange", _attackRange);
    fields("lifeSpan", _lifeSpan)("soulCost", _soulCost)("maxSoulCostStep", _maxSoulCostStep);
}

bool AwakeningPetStats::Reaches(int32_t awakening) const {
    // Empty lists pass, as they mean no gain at any awakening. The others need the index itself:
    // for awakening 5 a list of 6 entries passes and one of 5 doesn't.
    const auto reaches = [awakening](const auto&... lists) { return ((lists.empty() || std::ssize(lists) > awakening) && ...); };
    return reaches(_moveSpeed, _attackDamageMultiplier, _attackSpeed, _attackRange, _lifeSpan, _soulCost, _maxSoulCostStep);
}
