#pragma once

#include "progression/equipment/EEquipmentSlotType.h"
#include "progression/items/ItemData.h"
#include "progression/skills/SkillStats.h"

class SkillActionGenerator;

/// Part of a name that screens and texts use, hence its spelling.
enum class ESKillType { None, Active };

/// A skill that the hero can own, and take into battle.
class SkillData final : public ItemData {
public:
    ESKillType GetSkillType() const { return _skillType; }
    const SkillStats& GetBaseStats() const { return _baseStats; }
    const LevelSkillStats& GetLevelStats() const { return _levelStats; }
    /// Seconds between the wind-up and the cast.
    float GetCastDelay() const { return _castDelay; }
    const std::vector<const SkillActionGenerator*>& GetSkillActionGenerators() const { return _skillActionGenerators; }

    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    ESKillType _skillType = ESKillType::None;
    EEquipmentSlotType _equipmentSlotType;
    SkillStats _baseStats;
    LevelSkillStats _levelStats;
    float _castDelay = 0.0f;
    std::vector<const SkillActionGenerator*> _skillActionGenerators;
};
