#pragma once

#include "engine/core/Ref.h"
#include "progression/abilities/Ability.h"

class UnitStat;
class UnitStatCollection;
class UnitStatModifier;

/// Changes one stat by a value that grows with the level. This one only tells what it would do; derived classes say
/// whose stats they change.
class UnitStatAbility : public Ability {
public:
    ~UnitStatAbility() override;

    void Initialize(const AbilityData& data, int32_t level, IAbilityOwner& owner) override;
    /// Moves the value of what is applied.
    void UpdateLevel(int32_t level) override;

    /// At the present level.
    double GetValue() const { return _value; }
    double GetValueAt(int32_t level) const { return GetData().GetValueAt(level); }

    UITextArgs GetDisplayLocalizedName(int32_t level) const override;
    /// "Attack +12.5%"
    UITextArgs GetDisplayDescription(int32_t level) const override;
    /// Without its sign.
    virtual std::string ValueToString(double value) const;

protected:
    virtual UnitStatCollection* FindStats() const { return nullptr; }
    bool Apply() override;
    void Remove() override;

private:
    double _value = 0.0;
    std::shared_ptr<UnitStatModifier> _appliedAttributeModifier;
    Ref<UnitStat> _stat;
};
