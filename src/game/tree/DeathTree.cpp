#include "game/tree/DeathTree.h"

#include "game/fruits/Fruit.h"
#include "game/tree/DeathTreeData.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/UserStats.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

namespace Ids = GameStateFieldPathIds;

DeathTree::DeathTree(const DeathTreeData& data, UserClient& user)
    : _user(user), _data(data), _levelSystem(std::make_unique<LevelSystem>(data.GetLevelSettings())),
      _evolutionSystem(std::make_unique<EvolutionSystem>(data.GetEvolutionSettings())), _enhancements(std::make_unique<Enhancements>(data.GetEnhancements(), *this)),
      _statSystem(std::make_unique<StatSystem>(data.GetStats(), *this)), _promos(std::make_unique<Promos>(data.GetPromos(), *this)),
      _fruitEquipments(std::make_unique<Equipments>(data.GetEquippedFruitsSettings(), typeid(Fruit), Fruit::EquipmentPreset, user, Ids::DeathTree_FruitEquipments_Slots_Id,
                                                    Ids::DeathTree_FruitEquipments_Presets_0_Slots_Id)),
      _deathTreeStats(std::make_unique<DeathTreeStats>(CloneFields(data.GetBaseStats()))) {
    _deathTreeStats->Initialize();
}

DeathTree::~DeathTree() = default;

uint32_t DeathTree::GetId() const { return _data.GetId(); }
const DeathTreeEvolutionPreset* DeathTree::GetCurrentEvolutionPreset() const { return _data.GetEvolutionPreset(_evolutionSystem->GetStep()); }

void DeathTree::OnPromoCleared() { _evolutionSystem->Evolve(); }
int16_t DeathTree::GetEnhancementsPathId() const { return Ids::DeathTree_Enhancements_Enhancements_Id; }
int16_t DeathTree::GetStatPointPathId() const { return Ids::DeathTree_Stats_StatsPoint_Id; }
int16_t DeathTree::GetStatsPathId() const { return Ids::DeathTree_Stats_Stats_Id; }
int16_t DeathTree::GetPromosPathId() const { return Ids::DeathTree_Promos_Promos_Id; }
int16_t DeathTree::GetPromoAbilitySlotsPathId() const { return Ids::DeathTree_Promos_AbilitySlots_Id; }
int16_t DeathTree::GetPromoPresetSlotsPathId() const { return Ids::DeathTree_Promos_AbilityPresets_Presets_0_Slots_Id; }

void DeathTree::LoadPersistentDataNew(const NewModels::DeathTree& data) {
    _evolutionSystem->LoadPersistentDataNew(data.evolution);
    _levelSystem->LoadPersistentDataNew(data.level);
    _enhancements->LoadPersistentDataNew(data.enhancements);
    _statSystem->LoadPersistentDataNew(data.stats);
    _promos->LoadPersistentDataNew(data.promos);
    _fruitEquipments->LoadPersistentDataNew(data.fruitEquipments);
}

void DeathTree::Activate() {
    _enhancements->Activate();
    _statSystem->Activate();
    _promos->Activate();
    _fruitEquipments->Activate();
    _whileActive += _levelSystem->OnExpChangedEvent.Add([this] { GameStateReplicas::AddReplica(Ids::DeathTree_Level_Exp_Id, LongFieldValue(_levelSystem->GetExp())); });
    _whileActive += _levelSystem->OnLevelUpEvent.Add([this] { GameStateReplicas::AddReplica(Ids::DeathTree_Level_Step_Id, IntFieldValue(_levelSystem->GetStep())); });
    _whileActive += _evolutionSystem->OnEvolvedEvent.Add([this] { GameStateReplicas::AddReplica(Ids::DeathTree_Evolution_Step_Id, IntFieldValue(_evolutionSystem->GetStep())); });
    _whileActive += DeathTreePowerTracer::OnPowerChangedEvent->Add([this](int64_t power) { _user.GetUserStats().HandleDeathTreePowerChanged(power); });
}

void DeathTree::UpdatePersistentDataNew(NewModels::DeathTree& data) const {
    _evolutionSystem->UpdatePersistentDataNew(data.evolution);
    _levelSystem->UpdatePersistentDataNew(data.level);
    _enhancements->UpdatePersistentDataNew(data.enhancements);
    _statSystem->UpdatePersistentDataNew(data.stats);
    _promos->UpdatePersistentDataNew(data.promos);
    _fruitEquipments->UpdatePersistentDataNew(data.fruitEquipments);
}
