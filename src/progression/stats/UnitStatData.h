#pragma once

#include "engine/assets/Asset.h"
#include "records/values/LocalizedString.h"

class Picture;

enum class EStatType : int32_t { None = 0, Stat = 1, ModifiableStat = 2 };

/// How screens show a stat.
enum class EStatDisplay : int32_t { None = 0, Hidden = 1, Flat = 2, Percent = 3, IncreasePercent = 4 };

/// How a stat looks to players. Its plain name is that of the stat.
class UnitStatData final : public Asset {
public:
    const std::string& GetName() const { return _localizedName.str; }
    const LocalizedString& GetLocalizedName() const { return _localizedName; }
    const Picture* GetIcon() const { return _icon; }
    EStatDisplay GetDisplay() const { return _display; }
    /// Abilities write it with "%".
    bool IsPercentValue() const { return _isPercentValue; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EStatType _attributeType = EStatType::Stat;
    LocalizedString _localizedName;
    const Picture* _icon = nullptr;
    EStatDisplay _display = EStatDisplay::None;
    bool _isPercentValue = false;
};
