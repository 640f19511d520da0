/*
 * Puts the player's tree together from its growth, its evolution and its fruits, and hands
 * loading, activation and saving on to each of them. A cleared promotion evolves the tree; the new
 * step picks its shape and, once active, is also recorded as a replica.
 */
#include "game/tree/DeathTree.h"

#include "game/fruits/Fruit.h"
#include "game/tree/DeathTreeData.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/hero/UserStats.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

namespace Ids = GameStateFieldPathIds;

// Settings and ids reach GrowingEntity by position, so their order counts. The data is only
// referenced and must outlive the tree, while the base stats are cloned, so that modifiers
// gathered here leave the data as it was.
DeathTree::DeathTree(const DeathTreeData& data, UserClient& user)
    : GrowingEntity(user, {data.GetLevelSettings(), data.GetEnhancements(), data.GetStats(), data.GetPromos()},
                    {Ids::DeathTree_Level_Exp_Id, Ids::DeathTree_Level_Step_Id, Ids::DeathTree_Enhancements_Enhancements_Id, Ids::DeathTree_Stats_StatsPoint_Id,
                     Ids::DeathTree_Stats_Stats_Id, Ids::DeathTree_Promos_Promos_Id, Ids::DeathTree_Promos_AbilitySlots_Id, Ids::DeathTree_Promos_AbilityPresets_Presets_0_Slots_Id}),
      _data(data), _evolutionSystem(std::make_unique<EvolutionSystem>(data.GetEvolutionSettings())),
      _fruitEquipments(std::make_unique<Equipments>(data.GetEquippedFruitsSettings(), typeid(Fruit), Fruit::EquipmentPreset, user, Ids::DeathTree_FruitEquipments_Slots_Id,
                                                    Ids::DeathTree_FruitEquipments_Presets_0_Slots_Id)),
      _deathTreeStats(std::make_unique<DeathTreeStats>(CloneFields(data.GetBaseStats()))) {
    _deathTreeStats->Initialize();
}

// Defined here because the header only declares the classes behind the unique_ptrs, and deleting
// them needs their full definitions.
DeathTree::~DeathTree() = default;

uint32_t DeathTree::GetId() const { return _data.GetId(); }
const DeathTreeEvolutionPreset* DeathTree::GetCurrentEvolutionPreset() const { return _data.GetEvolutionPreset(_evolutionSystem->GetStep()); }

void DeathTree::OnPromoCleared() { _evolutionSystem->Evolve(); }

void DeathTree::LoadPersistentDataNew(const NewModels::DeathTree& data) {
    _evolutionSystem->LoadPersistentDataNew(data.evolution);
    LoadGrowth(data);
    _fruitEquipments->LoadPersistentDataNew(data.fruitEquipments);
}

void DeathTree::Activate() {
    ActivateGrowth();
    _fruitEquipments->Activate();
    // Evolutions before this point add no replica.
    _whileActive += _evolutionSystem->OnEvolvedEvent.Add([this] { GameStateReplicas::AddReplica(Ids::DeathTree_Evolution_Step_Id, IntFieldValue(_evolutionSystem->GetStep())); });
    // The event is static, so this hears whichever DeathTreePowerTracer reports, without knowing
    // the tracer itself.
    _whileActive += DeathTreePowerTracer::OnPowerChangedEvent->Add([this](int64_t power) { GetUser().GetUserStats().HandleDeathTreePowerChanged(power); });
}

void DeathTree::UpdatePersistentDataNew(NewModels::DeathTree& data) const {
    _evolutionSystem->UpdatePersistentDataNew(data.evolution);
    UpdateGrowth(data);
    _fruitEquipments->UpdatePersistentDataNew(data.fruitEquipments);
}
