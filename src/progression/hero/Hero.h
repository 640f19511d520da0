#pragma once

#include "progression/growth/GrowingEntity.h"
#include "progression/rewards/RewardStats.h"
#include "records/state/HeroRecords.h"

#include <memory>

class BaseHeroData;
class Equipments;
class HeroStats;
class PetStatus;
class SkillEquipments;

/// The player's hero, who outlives every battle: all that he has grown, and the stats that all of it changes. The
/// HeroManager takes the price of his growth.
class Hero : public GrowingEntity {
public:
    explicit Hero(UserClient& user);
    ~Hero() override;

    const BaseHeroData& GetData() const { return _data; }
    uint32_t GetId() const override;

    /// Collects modifiers and is never active; the hero in a battle shares them.
    HeroStats& GetHeroStats() const { return *_heroStats; }
    /// What raises the rewards that he brings home.
    const RewardStats& GetRewardStats() const { return _rewardStats; }

    // What he wears and takes into battle.
    Equipments& GetEquipmentEquipments() const { return *_equipmentEquipments; }
    SkillEquipments& GetSkillEquipments() const { return *_skillEquipments; }
    Equipments& GetCostumeEquipments() const { return *_costumeEquipments; }
    PetStatus& GetPetStatus() const { return *_petStatus; }

    /// After the inventory.
    void LoadPersistentDataNew(const NewModels::Hero& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Hero& data) const;

private:
    Hero(UserClient& user, const BaseHeroData& data);

    const BaseHeroData& _data;
    std::unique_ptr<Equipments> _equipmentEquipments;
    std::unique_ptr<SkillEquipments> _skillEquipments;
    std::unique_ptr<Equipments> _costumeEquipments;
    std::unique_ptr<PetStatus> _petStatus;
    std::unique_ptr<HeroStats> _heroStats;
    RewardStats _rewardStats;
};
