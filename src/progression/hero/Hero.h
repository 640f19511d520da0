#pragma once

#include "engine/core/Event.h"
#include "progression/growth/IEnhancable.h"
#include "progression/growth/IPromoable.h"
#include "progression/growth/IStatable.h"
#include "progression/items/GameEntity.h"
#include "progression/rewards/RewardStats.h"
#include "records/state/HeroRecords.h"

#include <memory>

class BaseHeroData;
class Enhancements;
class Equipments;
class HeroStats;
class LevelSystem;
class PetStatus;
class Promos;
class SkillEquipments;
class StatSystem;
class UserClient;

/// The player's hero, who outlives every battle: all that he has grown, and the stats that all of it changes.
class Hero : public GameEntity, public IEnhancable, public IStatable, public IPromoable {
public:
    explicit Hero(UserClient& user);
    ~Hero() override;

    const BaseHeroData& GetData() const { return _data; }
    uint32_t GetId() const override;
    UserClient& GetUser() const override { return _user; }

    /// Collects modifiers and is never active; the hero in a battle shares them.
    HeroStats& GetHeroStats() const { return *_heroStats; }
    /// What raises the rewards that he brings home.
    const RewardStats& GetRewardStats() const { return _rewardStats; }

    // How he grows; the HeroManager takes the price.
    LevelSystem& GetLevelSystem() const override { return *_levelSystem; }
    Enhancements& GetEnhancements() const { return *_enhancements; }
    StatSystem& GetStatSystem() const { return *_statSystem; }
    Promos& GetPromos() const { return *_promos; }

    // What he wears and takes into battle.
    Equipments& GetEquipmentEquipments() const { return *_equipmentEquipments; }
    SkillEquipments& GetSkillEquipments() const { return *_skillEquipments; }
    Equipments& GetCostumeEquipments() const { return *_costumeEquipments; }
    PetStatus& GetPetStatus() const { return *_petStatus; }

    /// After the inventory.
    void LoadPersistentDataNew(const NewModels::Hero& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Hero& data) const;

    int16_t GetEnhancementsPathId() const override;
    int16_t GetStatPointPathId() const override;
    int16_t GetStatsPathId() const override;
    int16_t GetPromosPathId() const override;
    int16_t GetPromoAbilitySlotsPathId() const override;
    int16_t GetPromoPresetSlotsPathId() const override;

private:
    UserClient& _user;
    const BaseHeroData& _data;
    std::unique_ptr<LevelSystem> _levelSystem;
    std::unique_ptr<Enhancements> _enhancements;
    std::unique_ptr<StatSystem> _statSystem;
    std::unique_ptr<Promos> _promos;
    std::unique_ptr<Equipments> _equipmentEquipments;
    std::unique_ptr<SkillEquipments> _skillEquipments;
    std::unique_ptr<Equipments> _costumeEquipments;
    std::unique_ptr<PetStatus> _petStatus;
    std::unique_ptr<HeroStats> _heroStats;
    RewardStats _rewardStats;
    Subscriptions _whileActive;
};
