#pragma once

#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/growth/LevelUpOptions.h"
#include "progression/items/ItemCostPreset.h"
#include "records/values/SerializableGuid.h"

class Picture;

/// In stat points.
struct StatLevelUpPrice {
    int64_t amountPerLevel = 1;

    void Fields(FieldVisitor& fields) { fields("amountPerLevel", amountPerLevel); }
};

/// A stat that is trained with the points that levels bring.
struct StatData {
    SerializableGuid id;
    int32_t maxLevel = 0;
    AbilitySettings abilitySettings;
    StatLevelUpPrice levelUpPrice;
    LockSettings lockSettings;

    uint32_t GetId() const { return id.GetShortId(); }

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

/// All stats that can be trained, and what it costs to begin anew.
class StatSettings final : public Asset {
public:
    const Picture* GetStatPointIcon() const { return _statPointIcon; }
    const ItemCostPreset& GetStatPointResetCost() const { return _statPointResetCost; }
    const std::vector<StatData>& GetStats() const { return _stats; }
    const LevelUpOptions& GetStatLevelUpOptions() const { return _statLevelUpOptions; }
    /// Asks before all points are given back.
    const EntitySpawn& GetStatPointResetPopup() const { return _statPointResetPopup; }

    void Fields(FieldVisitor& fields) override;

private:
    const Picture* _statPointIcon = nullptr;
    ItemCostPreset _statPointResetCost;
    std::vector<StatData> _stats;
    LevelUpOptions _statLevelUpOptions;
    EntitySpawn _statPointResetPopup;
};
