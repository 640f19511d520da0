/*
 * Holds what the data says of an ability, works out its value at a level, and refuses incomplete
 * data after reading. The value type decides which of the value fields counts; the others are
 * ignored.
 */
#include "progression/abilities/AbilityData.h"

#include "framework/ClassNames.h"
#include "progression/stats/UnitStatData.h"

static constexpr std::string_view DeathTreeStatAbility = "DeathTreeStatAbility";

double AbilityData::GetValueAt(int32_t level) const {
    switch (_valueType) {
    case EAbilityBuffValueType::Flat:
        return _buffValue * level;
    case EAbilityBuffValueType::Incremental:
        return _incrementalValue.GetValueAt(level);
    case EAbilityBuffValueType::List: {
        double sum = 0.0;
        int32_t begin = 0;
        for (const LevelValue& row : _listValues) {
            // Rows must be in rising order of _endLevel. With rows (10, 1.0) and (20, 2.0), level
            // 15 takes 10 from the first row and 2.0 * (15 - 10) from the second, 20 in all.
            if (level <= row._endLevel) return sum + row._value * (level - begin);
            sum += row._value * (row._endLevel - begin);
            begin = row._endLevel;
        }
        // Past the last row the value stops growing: in that example level 25 gives 30, as level
        // 20 does.
        return sum;
    }
    default:
        return 0.0;
    }
}

std::string AbilityData::GetAbilityTargetText() const { return _className == DeathTreeStatAbility ? "Ability_DeathTree" : "Ability_Hero"; }

void AbilityData::Fields(FieldVisitor& fields) {
    fields("abilityType", _abilityType)("className", _className)("localizedName", _localizedName)("attributeData", _attributeData);
    fields("attributeModifier", _attributeModifier)("valueType", _valueType)("buffValue", _buffValue);
    fields("incrementalValue", _incrementalValue)("listValues", _listValues)("lockSettings", _lockSettings);
}

void AbilityData::OnFieldsRead() const {
    if (_className.empty()) throw ReadError("an ability needs a className");
    // A dummy only shows text, so it needs neither stat nor modifier.
    if (_className == ClassNames::DummyAbility) return;
    if (!_attributeData) throw ReadError("an ability of this class needs the attributeData that it changes");
    if (_attributeModifier == EStatModifierOperator::None) throw ReadError("an ability of this class needs an attributeModifier");
}
