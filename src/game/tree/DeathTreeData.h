#pragma once

#include "game/stats/DeathTreeStats.h"
#include "progression/equipment/EquipmentsSettings.h"
#include "progression/growth/LevelSystemSettings.h"
#include "progression/items/GameEntityData.h"

class EnhancementSettings;
class Prefab;
class PromoSettings;
class SkillData;
class StatSettings;

/// One shape of the tree.
struct DeathTreeEvolutionPreset {
    LocalizedString localizedName;
    const Picture* icon = nullptr;
    /// How it stands on the field; its root has a DeathTreeGraphic.
    const Prefab* graphic = nullptr;

    void Fields(FieldVisitor& fields);
};

/// What the player's death tree is at the beginning, and all that can become of it.
class DeathTreeData final : public GameEntityData {
public:
    const NewLevelSystemSettings& GetLevelSettings() const { return _levelSettings; }
    const EnhancementSettings* GetEnhancements() const { return _enhancements; }
    const StatSettings* GetStats() const { return _stats; }
    /// Each promotion is the fight for the next shape.
    const PromoSettings* GetPromos() const { return _promos; }
    const EvolutionSystemSettings& GetEvolutionSettings() const { return _evolutionSettings; }
    /// Those of its own.
    const std::vector<const SkillData*>& GetSkills() const { return _skills; }
    const DeathTreeStats& GetBaseStats() const { return _baseStats; }
    const EquipmentsSettings& GetEquippedFruitsSettings() const { return _equippedFruitsSettings; }
    /// The last one for steps that have none; nothing where there are none at all.
    const DeathTreeEvolutionPreset* GetEvolutionPreset(int32_t step) const;

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    NewLevelSystemSettings _levelSettings;
    const EnhancementSettings* _enhancements = nullptr;
    const StatSettings* _stats = nullptr;
    const PromoSettings* _promos = nullptr;
    EvolutionSystemSettings _evolutionSettings;
    std::vector<DeathTreeEvolutionPreset> _evolutionPresets;
    std::vector<const SkillData*> _skills;
    DeathTreeStats _baseStats;
    EquipmentsSettings _equippedFruitsSettings;
};
