/*
 * Changes a stat by putting a modifier on it. Apply finds the stat by name in the collection that
 * FindStats gives and adds the modifier, UpdateLevel changes its value in place, and Remove takes
 * it off again. The value is worked out beforehand, so a level change while the ability is off
 * counts at the next Apply.
 */
#include "progression/abilities/UnitStatAbility.h"

#include "engine/core/Math.h"
#include "framework/Debugger.h"
#include "framework/LocalizedTextKey.h"
#include "progression/stats/UnitStatCollection.h"
#include "progression/stats/UnitStatData.h"
#include "progression/stats/UnitStatModifier.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"

#include <cmath>

// Things go in any order when the game ends, and an item may go while it is worn.
UnitStatAbility::~UnitStatAbility() { UnitStatAbility::Remove(); }

void UnitStatAbility::Initialize(const AbilityData& data, int32_t level, IAbilityOwner& owner) {
    Ability::Initialize(data, level, owner);
    // Comes after the base call, because GetValueAt reads the data that is stored there.
    _value = GetValueAt(level);
}

void UnitStatAbility::UpdateLevel(int32_t level) {
    Ability::UpdateLevel(level);
    _value = GetValueAt(level);
    if (_appliedAttributeModifier) _appliedAttributeModifier->UpdateValue(_value);
}

bool UnitStatAbility::Apply() {
    UnitStatCollection* stats = FindStats();
    if (!stats) return false;
    _stat = stats->GetStatByName(GetStatName());
    if (!_stat) {
        Debugger::LogError("NO Stat! Name: " + GetStatName());
        return false;
    }
    // The ability passes itself as the source, by which Remove later finds the modifier on the
    // stat.
    _appliedAttributeModifier = std::make_shared<UnitStatModifier>(GetData().GetAttributeModifier(), _value, this);
    _stat->AddModifier(_appliedAttributeModifier);
    return true;
}

void UnitStatAbility::Remove() {
    // Remove runs again in the destructor. After an earlier Remove _stat is null, so nothing is
    // taken off twice.
    if (_stat) _stat->RemoveModifierFrom(this);
    _stat = nullptr;
    _appliedAttributeModifier.reset();
}

UITextArgs UnitStatAbility::GetDisplayLocalizedName(int32_t level) const {
    return {GetData().GetAttributeData()->GetLocalizedName().strKey, true};
}

UITextArgs UnitStatAbility::GetDisplayDescription(int32_t level) const {
    // Worked out for the level asked for, not taken from _value, so that another level can be
    // shown without changing the ability.
    const double value = GetValueAt(level);
    UITextArgs text(LocalizedTextKey::Attribute_BuffValue, true);
    text.ParameterValues["AttributeName"] = GetData().GetAttributeData()->GetLocalizedName().strKey;
    text.ParameterValues["NewLine"] = "";
    // Only a value above zero gets a plus here; zero stays without a sign.
    text.ParameterValues["AttributeValue"] = (value > 0.0 ? "+" : "") + StringUtils::ToPercentStringUntilDecimalPoint(value, 3);
    return text;
}

std::string UnitStatAbility::ValueToString(double value) const {
    // Even for a stat that is no percentage, a modifier other than FlatAdd is shown as a
    // percentage.
    const bool isPercent = GetData().GetAttributeData()->IsPercentValue() || GetData().GetAttributeModifier() != EStatModifierOperator::FlatAdd;
    if (isPercent) return StringUtils::ToPercentStringUntilDecimalPoint(std::abs(value), 3);
    return FlexibleNumber::ToStringFrom(ToInt64(std::abs(value)));
}
