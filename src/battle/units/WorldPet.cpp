/*
 * Fields a pet with stats generated from the player's pet, and passes soul between it and the tree
 * of its summoner. Level-ups and awakenings refresh the base values while it is active. The soul
 * calls look the tree up each time, and do nothing or give 0 where there is no summoner or no
 * tree.
 */
#include "battle/units/WorldPet.h"

#include "battle/tree/IDeathTree.h"
#include "battle/tree/ISummoner.h"
#include "progression/equipment/Pet.h"

#include <stdexcept>

WorldPet::WorldPet() = default;
WorldPet::~WorldPet() = default;

IUnitStats* WorldPet::GetUnitStats() const { return _petStats.get(); }

void WorldPet::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* petArgs = dynamic_cast<const PetInitializationArgs*>(args);
    if (!petArgs) throw std::logic_error("WorldPet :: nobody has called it: " + GetObject().GetName());
    _pet = petArgs->pet;
    _summoner = petArgs->summoner;
    _petStats = _pet->GeneratePetStats();
    WorldUnit::Initialize(instanceId, game, args);
}

void WorldPet::Activate() {
    WorldUnit::Activate();
    _whileActive.Reset();
    if (!_pet) return;
    _whileActive += _pet->OnLevelUpEvent.Add([this] { UpdateStats(); });
    _whileActive += _pet->OnAwakeningUpEvent.Add([this] { UpdateStats(); });
}

void WorldPet::Deactivate() {
    WorldUnit::Deactivate();
    _whileActive.Reset();
}

void WorldPet::TearDown() {
    // Goes first: it destroys the stats through GetUnitStats, which gives null once they are
    // reset.
    WorldUnit::TearDown();
    _pet = nullptr;
    _petStats.reset();
}

// Writes into the existing block instead of replacing it, so that pointers from GetPetStats stay
// good.
void WorldPet::UpdateStats() { _petStats->SetBaseValuesFrom(*_pet->GeneratePetStats()); }

// ---- the soul of the tree

static IDeathTree* GetDeathTree(const WorldPet& pet) { return pet.GetSummoner() ? pet.GetSummoner()->GetDeathTree() : nullptr; }

void WorldPet::AbsorbSoulPct(float share) {
    if (IDeathTree* tree = GetDeathTree(*this)) tree->AbsorbSoulPct(share);
}

void WorldPet::AbsorbSoul(int soul) {
    if (IDeathTree* tree = GetDeathTree(*this)) tree->AbsorbSoul(soul);
}

// Without stats, as after TearDown, it takes no soul and gives 0.
int WorldPet::ConsumeSoul() { return _petStats ? ConsumeSoul(_petStats->SoulCost, _petStats->MaxSoulCostStep) : 0; }

int WorldPet::ConsumeSoul(int soulUnit, int maxSoul) {
    IDeathTree* tree = GetDeathTree(*this);
    return tree ? tree->ConsumeSoul(soulUnit, maxSoul) : 0;
}
