/*
 * Describes a hero in two layers. The base holds everything that doesn't depend on the game's
 * stats, so that code can work with any hero through it; the template adds a stat block of a
 * concrete type and hands it out as the base's HeroStats. Both layers take part in reading the
 * fields, the template calling the base first.
 */
#pragma once

#include "progression/equipment/EquipmentsSettings.h"
#include "progression/growth/LevelSystemSettings.h"
#include "progression/items/GameEntityData.h"

// Declarations are enough for these, because the class only keeps pointers to them or returns
// references; whoever uses their members has to include their headers.
class EnhancementSettings;
class HeroStats;
class PromoSettings;
class RewardStatsGenerator;
class SkillData;
class StatSettings;

/// Who the hero is at the beginning, and all that can become of him.
class BaseHeroData : public GameEntityData {
public:
    const NewLevelSystemSettings& GetLevelSettings() const { return _levelSettings; }
    const EnhancementSettings* GetEnhancements() const { return _enhancements; }
    const StatSettings* GetStats() const { return _stats; }
    const PromoSettings* GetPromos() const { return _promos; }
    const EquipmentsSettings& GetEquippedEquipmentsSettings() const { return _equippedEquipmentsSettings; }
    const EquipmentsSettings& GetEquippedCostumesSettings() const { return _equippedCostumesSettings; }
    const SkillEquipmentsSettings& GetEquippedSkillsSettings() const { return _equippedSkillsSettings; }
    const PetStatusSettings& GetPetStatusSettings() const { return _petStatusSettings; }
    const std::vector<const SkillData*>& GetSkills() const { return _skills; }
    const RewardStatsGenerator* GetRewardStatsGenerator() const { return _rewardStatsGenerator; }

    // Left open here because the base doesn't know the concrete stat type. This also means that
    // the base can't be created by itself.
    virtual const HeroStats& GetBaseStats() const = 0;

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    NewLevelSystemSettings _levelSettings;
    // This and the two below stay null if the data names none; a hero can then be without that
    // kind of growth.
    const EnhancementSettings* _enhancements = nullptr;
    const StatSettings* _stats = nullptr;
    const PromoSettings* _promos = nullptr;
    EquipmentsSettings _equippedEquipmentsSettings;
    EquipmentsSettings _equippedCostumesSettings;
    SkillEquipmentsSettings _equippedSkillsSettings;
    PetStatusSettings _petStatusSettings;
    // The skills belong to others; the list only points to them.
    std::vector<const SkillData*> _skills;
    const RewardStatsGenerator* _rewardStatsGenerator = nullptr;
};

/// With a stat block of the kind that the game uses.
template <class Stats>
class HeroDataT : public BaseHeroData {
public:
    // Returns the concrete type, which an override may do only if Stats derives from HeroStats and
    // is complete at this point.
    const Stats& GetBaseStats() const override { return _baseStats; }

    void Fields(FieldVisitor& fields) override {
        // Without this call none of the hero's common fields would be read, only the stat block.
        BaseHeroData::Fields(fields);
        fields("baseStats", _baseStats);
    }

private:
    // Held by value, so the reference that is handed out lasts only as long as this data does.
    Stats _baseStats;
};
