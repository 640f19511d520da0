#pragma once

#include "framework/ValueCurves.h"
#include "progression/locks/LockSettings.h"
#include "progression/stats/EStatModifierOperator.h"
#include "records/values/LocalizedString.h"

class UnitStatData;

enum class EAbilityType : int32_t { None = 0, Attribute = 1, Dummy = 2 };

/// How an ability grows with its level.
enum class EAbilityBuffValueType : int32_t {
    None = 0,
    /// By the same with each level.
    Flat = 1,
    /// Along a curve.
    Incremental = 2,
    /// By what a table says for each stretch of levels.
    List = 3,
};

/// Up to `_endLevel`, each level adds `_value`.
struct LevelValue {
    int32_t _endLevel = 0;
    double _value = 0.0;

    void Fields(FieldVisitor& fields) { fields("endLevel", _endLevel)("value", _value); }
};

/// One effect that a thing has on its owner's hero or tree, as its data says it.
class AbilityData {
public:
    EAbilityType GetAbilityType() const { return _abilityType; }
    /// Which class works it; see ClassNames.
    const std::string& GetClassName() const { return _className; }
    const LocalizedString& GetLocalizedName() const { return _localizedName; }
    /// The stat that it changes; dummies have none.
    const UnitStatData* GetAttributeData() const { return _attributeData; }
    EStatModifierOperator GetAttributeModifier() const { return _attributeModifier; }
    const LockSettings& GetLockSettings() const { return _lockSettings; }

    double GetValueAt(int32_t level) const;
    /// A key: whom it works on.
    std::string GetAbilityTargetText() const;

    void Fields(FieldVisitor& fields);
    /// Refuses one that would do nothing because a part of it is missing.
    void OnFieldsRead() const;

private:
    EAbilityType _abilityType = EAbilityType::None;
    std::string _className;
    LocalizedString _localizedName;
    const UnitStatData* _attributeData = nullptr;
    EStatModifierOperator _attributeModifier = EStatModifierOperator::None;
    EAbilityBuffValueType _valueType = EAbilityBuffValueType::None;
    double _buffValue = 0.0;
    IncrementalValueDouble _incrementalValue;
    std::vector<LevelValue> _listValues;
    LockSettings _lockSettings;
};
