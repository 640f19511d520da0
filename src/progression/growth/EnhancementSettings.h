#pragma once

#include "engine/assets/Asset.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/growth/LevelUpOptions.h"
#include "progression/items/ItemCostPreset.h"
#include "records/values/SerializableGuid.h"

/// A stretch of an enhancement: up to its highest level, then through its lock into the next one.
struct EnhancementStep {
    int32_t maxLevel = 0;
    /// By level.
    ItemCostPreset levelUpCost;
    LockSettings stepUpLockSettings;

    void Fields(FieldVisitor& fields) { fields("maxLevel", maxLevel)("levelUpCost", levelUpCost)("stepUpLockSettings", stepUpLockSettings); }
};

/// One line of growth that is bought level by level.
struct EnhancementData {
    SerializableGuid id;
    /// Lines of one tag are shown together.
    std::string tag;
    AbilitySettings abilitySettings;
    LockSettings lockSettings;
    /// At least one.
    std::vector<EnhancementStep> steps;

    uint32_t GetId() const { return id.GetShortId(); }

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

/// All that the hero, or the tree, can enhance, in the order of the screen.
class EnhancementSettings final : public Asset {
public:
    const std::vector<EnhancementData>& GetEnhancements() const { return _enhancements; }
    const LevelUpOptions& GetEnhancementLevelUpOptions() const { return _enhancementLevelUpOptions; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<EnhancementData> _enhancements;
    LevelUpOptions _enhancementLevelUpOptions;
};
