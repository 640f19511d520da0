/*
 * Turns the plain number fields of a unit into stats that modifiers can change, and while the
 * block is active writes a changed value back into its field. Initialize takes the fields as they
 * stand for base values, so they must be filled before it. Activate then subscribes to the stats,
 * and a change runs through HandleStatChanged into the field, the totals and the listener. Stats
 * and followers are matched by index alone, so both lists have to grow together.
 */
#include "progression/stats/UnitStats.h"

#include "engine/core/Math.h"
#include "progression/stats/UnitStatManager.h"
#include "progression/stats/UnitStatNames.h"

#include <algorithm>
#include <cmath>

void UnitStats::Initialize() {
    AddStats();
    UpdateTotals();
}

void UnitStats::AddStats() {
    AddStat(UnitStatNames::MoveSpeed, &MoveSpeed);
    AddStat(UnitStatNames::Health, &Health);
    AddStat(UnitStatNames::Armor, &Armor);
    AddStat(UnitStatNames::AttackDamage, &AttackDamage);
    AddStat(UnitStatNames::AttackSpeed, &AttackSpeed);
    AddStat(UnitStatNames::AttackRange, &AttackRange);
    AddStat(UnitStatNames::CriticalRate, &CriticalRate);
    AddStat(UnitStatNames::CriticalMultiplier, &CriticalMultiplier);
    AddStat(UnitStatNames::DamageReduction, &DamageReduction);
}

/// A sum depends a little on the order in which it was made: what was put on or loaded in another one may add up to
/// 59.99999999, and is as strong all the same.
static double Mend(double value) {
    const double whole = std::round(value);
    // The tolerance grows with the value but is at least 1e-9: for 59.99999999 the gap of 1e-8 is
    // within about 6e-8, so it becomes 60, while 59.9 stays.
    return std::abs(value - whole) <= 1e-9 * std::max(1.0, std::abs(value)) ? whole : value;
}

int64_t UnitStats::Multiply(double finalValue, int64_t plain) { return ToInt64(Mend(finalValue * static_cast<double>(plain))); }

void UnitStats::UpdateTotals() {
    _totalAttackInterval = 1.0f / AttackSpeed;
    _sqrTotalAttackRange = AttackRange * AttackRange;
}

void UnitStats::AddStat(std::string_view name, Field field, double* percentAdd, Event<>* onChanged) {
    const double base = std::visit([](auto* value) { return static_cast<double>(*value); }, field);
    // A stat that the collection refuses gets no follower, or the later ones would be paired with
    // the wrong fields.
    if (_statCollection.AddStat(UnitStatManager::NewUnitStat(name, base))) _followers.push_back({field, percentAdd, onChanged});
}

void UnitStats::SetSharedModifierStats(const UnitStats& stats) {
    for (const auto& shared : stats._statCollection.GetStatAll()) {
        // Matched by name, so a stat that this block lacks is skipped.
        if (UnitStat* stat = _statCollection.GetStatByName(shared->GetName())) stat->SetSharedModifierStat(shared.get());
    }
}

void UnitStats::SetBaseValuesFrom(const UnitStats& stats) {
    const auto& own = _statCollection.GetStatAll();
    // Matched by index, so both blocks must have added the same stats in the same order.
    for (size_t i = 0; i < own.size(); ++i) own[i]->SetBaseValue(stats._statCollection.GetStatByIndex(i).GetBaseValue());
}

void UnitStats::Activate() {
    _whileActive.Reset();
    for (size_t i = 0; i < _followers.size(); ++i) {
        _whileActive += _statCollection.GetStatByIndex(i).OnValueChangedEvent.Add([this, i](UnitStat& stat) { HandleStatChanged(_followers[i], stat); });
    }
    // Only after the subscriptions, so that a change raised while a stat activates reaches its
    // field.
    for (const auto& stat : _statCollection.GetStatAll()) stat->Activate();
}

void UnitStats::Deactivate() {
    _whileActive.Reset();
    for (const auto& stat : _statCollection.GetStatAll()) stat->Deactivate();
}

static void Set(int32_t& field, double value) { field = ToInt32(Mend(value)); }
static void Set(int64_t& field, double value) { field = ToInt64(Mend(value)); }
static void Set(float& field, double value) { field = static_cast<float>(value); }
static void Set(double& field, double value) { field = value; }

void UnitStats::HandleStatChanged(const Follower& follower, const UnitStat& stat) {
    std::visit([&](auto* field) { Set(*field, stat.GetCurrentValue()); }, follower.field);
    UpdateTotals();
    if (follower.percentAdd) *follower.percentAdd = stat.GetModifierValues().TotalPercentAdd * 100.0;
    // Last, so that a listener finds the field, the totals and the per cent up to date; a
    // TotalPercentAdd of 0.25 has become 25 by then.
    if (follower.onChanged) (*follower.onChanged)();
}

void UnitStats::Fields(FieldVisitor& fields) {
    fields("MoveSpeed", MoveSpeed)("Health", Health)("Armor", Armor)("AttackDamage", AttackDamage)("AttackSpeed", AttackSpeed);
    fields("AttackRange", AttackRange)("CriticalRate", CriticalRate)("CriticalMultiplier", CriticalMultiplier)("DamageReduction", DamageReduction);
}
