/*
 * Evaluates a stat lazily. Each change marks it dirty and raises an event, and the first read
 * afterwards computes the modifier totals and the value together. With a shared stat, its totals
 * are the start and the stat's own modifiers come on top.
 */
#include "progression/stats/UnitStat.h"

void UnitStat::SetBaseValue(double value) {
    _baseValue = value;
    HandleChanged();
}

double UnitStat::GetCurrentValue() const {
    if (_isDirty) UpdateCurrentValue();
    return _currentValue;
}

const UnitStat::ModifierValue& UnitStat::GetModifierValues() const {
    if (_isDirty) UpdateCurrentValue();
    return _totals;
}

void UnitStat::AddModifier(std::shared_ptr<IUnitStatModifier> modifier) {
    // Kept beside the modifier, so that removing the entry also ends the subscription.
    Subscription valueChanged = modifier->OnValueChangedEvent.Add([this] { HandleChanged(); });
    _modifiers.push_back({std::move(modifier), std::move(valueChanged)});
    HandleChanged();
}

void UnitStat::RemoveModifierFrom(ModifierSource source) {
    std::erase_if(_modifiers, [&](const AttachedModifier& attached) { return attached.modifier->GetSource() == source; });
    // Raised even if the source had nothing attached.
    HandleChanged();
}

void UnitStat::SetSharedModifierStat(UnitStat* stat) {
    _sharedModifierStat = stat;
    HandleChanged();
}

void UnitStat::Activate() {
    // Whatever the shared stat went through meanwhile was missed.
    if (_sharedModifierStat) _isDirty = true;
    // Raised before subscribing, so listeners catch up on what changed while the stat was
    // inactive.
    if (_isDirty) OnValueChangedEvent(*this);
    if (_sharedModifierStat) _sharedStatChanged = _sharedModifierStat->OnValueChangedEvent.Add([this](UnitStat&) { HandleChanged(); });
}

void UnitStat::HandleChanged() {
    // The flag must be set before the event, or a handler that reads the value would get the old
    // one.
    _isDirty = true;
    OnValueChangedEvent(*this);
}

void UnitStat::UpdateCurrentValue() const {
    // Takes a copy and computes the shared stat first if that is dirty.
    _totals = _sharedModifierStat ? _sharedModifierStat->GetModifierValues() : ModifierValue();
    for (const auto& [modifier, valueChanged] : _modifiers) {
        switch (modifier->GetOperator()) {
        case EStatModifierOperator::FlatAdd:
            _totals.TotalFlatAdd += modifier->GetValue();
            break;
        case EStatModifierOperator::PercentAdd:
            _totals.TotalPercentAdd += modifier->GetValue();
            break;
        case EStatModifierOperator::PercentMult:
            _totals.TotalPercentMult.push_back(modifier->GetValue());
            break;
        case EStatModifierOperator::None:
            break;
        }
    }
    // Base 100, flat 20, percents 0.1 and 0.2 and a factor of 1.5: 120, then 120 + 36 = 156, then
    // 234.
    double value = _baseValue + _totals.TotalFlatAdd;
    value += value * _totals.TotalPercentAdd;
    for (const double factor : _totals.TotalPercentMult) value *= factor;
    _currentValue = value;
    _isDirty = false;
}
