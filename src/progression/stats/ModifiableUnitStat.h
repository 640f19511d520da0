#pragma once

#include "progression/stats/UnitStat.h"

/// A stat that raises another one: its value is a percent add there.
class ModifiableUnitStat final : public UnitStat, public IUnitStatModifier {
public:
    ModifiableUnitStat(std::string name, double value, ModifierSource source);

    EStatModifierOperator GetOperator() const override { return EStatModifierOperator::PercentAdd; }
    double GetValue() const override { return GetCurrentValue(); }
    ModifierSource GetSource() const override { return _source; }

private:
    ModifierSource _source;
    Subscription _valueChanged;
};
