#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "progression/stats/IUnitStatModifier.h"

#include <memory>
#include <string>
#include <vector>

/// One number of what a unit can do: a base value and the modifiers that items, levels and buffs attach to it.
///
///     (base + all flat adds) * (1 + all percent adds) * each factor
///
/// A change costs a flag and an event; the value is computed when somebody reads it. Nothing is clamped.
class UnitStat : public Lifetime {
public:
    struct ModifierValue {
        double TotalFlatAdd = 0.0;
        double TotalPercentAdd = 0.0;
        /// In the order in which they apply.
        std::vector<double> TotalPercentMult;
    };

    /// The value may have changed. Reading it in the handler gives the new one.
    Event<UnitStat&> OnValueChangedEvent;

    UnitStat(std::string name, double value) : _name(std::move(name)), _baseValue(value), _currentValue(value) {}

    const std::string& GetName() const { return _name; }
    double GetBaseValue() const { return _baseValue; }
    void SetBaseValue(double value);
    double GetCurrentValue() const;
    /// The current value as a multiple of the base value.
    double GetIncreaseRatio() const { return GetCurrentValue() / _baseValue; }
    /// Those of the shared stat are in it.
    const ModifierValue& GetModifierValues() const;

    void AddModifier(std::shared_ptr<IUnitStatModifier> modifier);
    /// All that this source has attached.
    void RemoveModifierFrom(ModifierSource source);

    /// Takes over all modifiers of another stat, but never its base value: what the player's hero has collected counts
    /// for the one in the battle too. Changes come through only while this stat is active.
    void SetSharedModifierStat(UnitStat* stat);
    void Activate();
    void Deactivate() { _sharedStatChanged.Reset(); }

private:
    struct AttachedModifier {
        std::shared_ptr<IUnitStatModifier> modifier;
        Subscription valueChanged;
    };

    void HandleChanged();
    void UpdateCurrentValue() const;

    std::string _name;
    double _baseValue;
    std::vector<AttachedModifier> _modifiers;
    Ref<UnitStat> _sharedModifierStat;
    Subscription _sharedStatChanged;

    mutable bool _isDirty = false;
    mutable double _currentValue;
    mutable ModifierValue _totals;
};
