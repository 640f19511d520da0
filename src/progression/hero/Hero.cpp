#include "progression/hero/Hero.h"

#include "progression/equipment/Costume.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/PetStatus.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/HeroData.h"
#include "progression/hero/PlayerData.h"
#include "progression/rewards/RewardStatsGenerator.h"
#include "progression/skills/SkillEquipments.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

/// One who has nothing, for players whose data names none.
static const BaseHeroData& GetDataOf(const UserClient& user) {
    static const HeroData nobody;
    const BaseHeroData* data = user.GetPlayerData().GetDefaultHero();
    return data ? *data : nobody;
}

Hero::Hero(UserClient& user)
    : _user(user), _data(GetDataOf(user)), _levelSystem(std::make_unique<LevelSystem>(_data.GetLevelSettings())),
      _enhancements(std::make_unique<Enhancements>(_data.GetEnhancements(), *this)), _statSystem(std::make_unique<StatSystem>(_data.GetStats(), *this)),
      _promos(std::make_unique<Promos>(_data.GetPromos(), *this)),
      _equipmentEquipments(std::make_unique<Equipments>(_data.GetEquippedEquipmentsSettings(), typeid(Equipment), Equipment::EquipmentPreset, user,
                                                        GameStateFieldPathIds::Hero_EquipmentEquipments_Slots_Id, GameStateFieldPathIds::Hero_EquipmentEquipments_Presets_0_Slots_Id)),
      _skillEquipments(std::make_unique<SkillEquipments>(_data.GetEquippedSkillsSettings(), user)),
      _costumeEquipments(std::make_unique<Equipments>(_data.GetEquippedCostumesSettings(), typeid(Costume), Costume::EquipmentPreset, user,
                                                      GameStateFieldPathIds::Hero_CostumeEquipments_Slots_Id, GameStateFieldPathIds::Hero_CostumeEquipments_Presets_0_Slots_Id)),
      _petStatus(std::make_unique<PetStatus>(_data.GetPetStatusSettings(), user)), _heroStats(_data.GetBaseStats().Clone()) {
    _heroStats->Initialize();
    if (_data.GetRewardStatsGenerator()) _rewardStats = _data.GetRewardStatsGenerator()->Generate(*this);
}

Hero::~Hero() = default;

uint32_t Hero::GetId() const { return _data.GetId(); }
int16_t Hero::GetEnhancementsPathId() const { return GameStateFieldPathIds::Hero_Enhancements_Enhancements_Id; }
int16_t Hero::GetStatPointPathId() const { return GameStateFieldPathIds::Hero_Stats_StatsPoint_Id; }
int16_t Hero::GetStatsPathId() const { return GameStateFieldPathIds::Hero_Stats_Stats_Id; }
int16_t Hero::GetPromosPathId() const { return GameStateFieldPathIds::Hero_Promos_Promos_Id; }
int16_t Hero::GetPromoAbilitySlotsPathId() const { return GameStateFieldPathIds::Hero_Promos_AbilitySlots_Id; }
int16_t Hero::GetPromoPresetSlotsPathId() const { return GameStateFieldPathIds::Hero_Promos_AbilityPresets_Presets_0_Slots_Id; }

void Hero::LoadPersistentDataNew(const NewModels::Hero& data) {
    _levelSystem->LoadPersistentDataNew(data.level);
    _enhancements->LoadPersistentDataNew(data.enhancements);
    _statSystem->LoadPersistentDataNew(data.stats);
    _promos->LoadPersistentDataNew(data.promos);
    _skillEquipments->LoadPersistentDataNew(data.skills);
    _equipmentEquipments->LoadPersistentDataNew(data.equipmentEquipments);
    _costumeEquipments->LoadPersistentDataNew(data.costumeEquipments);
    _petStatus->LoadPersistentDataNew(data.pets);
}

void Hero::Activate() {
    _enhancements->Activate();
    _statSystem->Activate();
    _promos->Activate();
    _equipmentEquipments->Activate();
    _skillEquipments->Activate();
    _costumeEquipments->Activate();
    _petStatus->Activate();
    _whileActive += _levelSystem->OnExpChangedEvent.Add([this] { GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Exp_Id, LongFieldValue(_levelSystem->GetExp())); });
    _whileActive += _levelSystem->OnLevelUpEvent.Add([this] { GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Step_Id, IntFieldValue(_levelSystem->GetStep())); });
}

void Hero::UpdatePersistentDataNew(NewModels::Hero& data) const {
    _levelSystem->UpdatePersistentDataNew(data.level);
    _enhancements->UpdatePersistentDataNew(data.enhancements);
    _statSystem->UpdatePersistentDataNew(data.stats);
    _promos->UpdatePersistentDataNew(data.promos);
    _skillEquipments->UpdatePersistentDataNew(data.skills);
    _equipmentEquipments->UpdatePersistentDataNew(data.equipmentEquipments);
    _costumeEquipments->UpdatePersistentDataNew(data.costumeEquipments);
    _petStatus->UpdatePersistentDataNew(data.pets);
}
