/*
 * A modifier whose value can change while it is attached; its event makes the stat compute anew at
 * the next read.
 */
#pragma once

#include "progression/stats/IUnitStatModifier.h"

/// Changes a stat by a value that its owner sets.
class UnitStatModifier final : public IUnitStatModifier {
public:
    UnitStatModifier(EStatModifierOperator modifierOperator, double value, ModifierSource source)
        : _operator(modifierOperator), _value(value), _source(source) {}

    EStatModifierOperator GetOperator() const override { return _operator; }
    double GetValue() const override { return _value; }
    ModifierSource GetSource() const override { return _source; }

    /// The stat notices.
    void UpdateValue(double value) {
        // Stored first, so that handlers read the new value.
        _value = value;
        OnValueChangedEvent();
    }

private:
    // Fixed from construction on; only the value can change.
    EStatModifierOperator _operator;
    double _value;
    // RemoveModifierFrom compares this to find what to detach.
    ModifierSource _source;
};
