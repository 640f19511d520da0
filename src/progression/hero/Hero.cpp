/*
 * Puts the player's hero together from his data: growth in the base class, then what he wears, his
 * skills, costumes and pets, and his own copy of the base stats. Loading, activating and storing
 * are passed on to each part, with growth going first every time. The data is only referred to, so
 * it has to outlive the hero.
 */
#include "progression/hero/Hero.h"

#include "progression/equipment/Costume.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/HeroData.h"
#include "progression/hero/PlayerData.h"
#include "progression/rewards/RewardStatsGenerator.h"
#include "progression/skills/SkillEquipments.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/UserClient.h"

namespace Ids = GameStateFieldPathIds;

/// One who has nothing, for players whose data names none.
static const BaseHeroData& GetDataOf(const UserClient& user) {
    // Static because the hero keeps a reference to his data; a local object would be gone when
    // this returns. All players without a default hero share it.
    static const HeroData nobody;
    const BaseHeroData* data = user.GetPlayerData().GetDefaultHero();
    return data ? *data : nobody;
}

// The data is looked up once and passed to the private constructor, so that the base class and all
// parts are built from the same one.
Hero::Hero(UserClient& user) : Hero(user, GetDataOf(user)) {}

// The base class is built before any member, so it has to read the parameter and not _data. The
// parts do read _data, which therefore must stay declared ahead of them in the class. The stats
// are cloned, so that modifiers collected by this hero leave the block in the data as it was.
Hero::Hero(UserClient& user, const BaseHeroData& data)
    : GrowingEntity(user, {data.GetLevelSettings(), data.GetEnhancements(), data.GetStats(), data.GetPromos()},
                    {Ids::Hero_Level_Exp_Id, Ids::Hero_Level_Step_Id, Ids::Hero_Enhancements_Enhancements_Id, Ids::Hero_Stats_StatsPoint_Id, Ids::Hero_Stats_Stats_Id,
                     Ids::Hero_Promos_Promos_Id, Ids::Hero_Promos_AbilitySlots_Id, Ids::Hero_Promos_AbilityPresets_Presets_0_Slots_Id}),
      _data(data),
      _equipmentEquipments(std::make_unique<Equipments>(_data.GetEquippedEquipmentsSettings(), typeid(Equipment), Equipment::EquipmentPreset, user,
                                                        Ids::Hero_EquipmentEquipments_Slots_Id, Ids::Hero_EquipmentEquipments_Presets_0_Slots_Id)),
      _skillEquipments(std::make_unique<SkillEquipments>(_data.GetEquippedSkillsSettings(), user)),
      _costumeEquipments(std::make_unique<Equipments>(_data.GetEquippedCostumesSettings(), typeid(Costume), Costume::EquipmentPreset, user,
                                                      Ids::Hero_CostumeEquipments_Slots_Id, Ids::Hero_CostumeEquipments_Presets_0_Slots_Id)),
      _petStatus(std::make_unique<PetStatus>(_data.GetPetStatusSettings(), user)), _heroStats(_data.GetBaseStats().Clone()) {
    _heroStats->Initialize();
    // Done in the body, when all the parts exist, because the generator is given the whole hero.
    // Without a generator the reward stats stay as they were constructed.
    if (_data.GetRewardStatsGenerator()) _rewardStats = _data.GetRewardStatsGenerator()->Generate(*this);
}

// Defined here, where the parts are complete types; the header only declares them, and their
// owning pointers have to delete them.
Hero::~Hero() = default;

uint32_t Hero::GetId() const { return _data.GetId(); }

void Hero::LoadPersistentDataNew(const NewModels::Hero& data) {
    // A part that is added to the hero needs its line here and also in Activate and
    // UpdatePersistentDataNew, or it would be lost on storing or never become active.
    LoadGrowth(data);
    _skillEquipments->LoadPersistentDataNew(data.skills);
    _equipmentEquipments->LoadPersistentDataNew(data.equipmentEquipments);
    _costumeEquipments->LoadPersistentDataNew(data.costumeEquipments);
    _petStatus->LoadPersistentDataNew(data.pets);
}

void Hero::Activate() {
    ActivateGrowth();
    _equipmentEquipments->Activate();
    _skillEquipments->Activate();
    _costumeEquipments->Activate();
    _petStatus->Activate();
}

void Hero::UpdatePersistentDataNew(NewModels::Hero& data) const {
    UpdateGrowth(data);
    _skillEquipments->UpdatePersistentDataNew(data.skills);
    _equipmentEquipments->UpdatePersistentDataNew(data.equipmentEquipments);
    _costumeEquipments->UpdatePersistentDataNew(data.costumeEquipments);
    _petStatus->UpdatePersistentDataNew(data.pets);
}
