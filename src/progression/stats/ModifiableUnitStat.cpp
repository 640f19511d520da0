/*
 * Lets a stat serve as a modifier of another by forwarding its change event.
 */
#include "progression/stats/ModifiableUnitStat.h"

ModifiableUnitStat::ModifiableUnitStat(std::string name, double value, ModifierSource source) : UnitStat(std::move(name), value), _source(source) {
    // Without this link the stat it is attached to would keep its old value.
    _valueChanged = UnitStat::OnValueChangedEvent.Add([this](UnitStat&) { IUnitStatModifier::OnValueChangedEvent(); });
}
