/*
 * Ties the hero's life on the field to the PetSummoner on the same object. OnCreate finds the
 * summoner, Initialize hands it the pet equipments, stats and game, and OnSpawned then reads those
 * stats back to lay the first cadavers, so it has to come after Initialize.
 */
#include "game/field/VT_WorldPlayer.h"

#include "game/stats/VT_HeroStats.h"
#include "game/summoner/PetSummoner.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"

#include <stdexcept>

void VT_WorldPlayer::OnCreate() {
    _petSummoner = GetObject().GetComponent<PetSummoner>();
    if (!_petSummoner) throw std::logic_error("VT_WorldPlayer :: needs a PetSummoner beside it: " + GetObject().GetName());
    WorldPlayer::OnCreate();
}

void VT_WorldPlayer::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldPlayer::Initialize(instanceId, game, args);
    // Nothing in this class fills _heroStats or _hero, so the base call has to come first.
    auto* stats = dynamic_cast<VT_HeroStats*>(_heroStats.get());
    if (!stats) throw std::logic_error("VT_WorldPlayer :: this hero knows no cadavers: his data should be a VT_HeroData");
    _petSummoner->Initialize(_hero->GetPetStatus().GetEquipments(), *stats, *game);
}

void VT_WorldPlayer::OnSpawned() {
    WorldPlayer::OnSpawned();
    const VT_HeroStats& stats = _petSummoner->GetHeroStats();
    // InitialCadaver is a share of the maximum: 0.5 with a maximum of 10 asks for 5.
    _petSummoner->SummonCadavers(stats.InitialCadaver * static_cast<float>(_petSummoner->GetMaxCadaver()));
}

void VT_WorldPlayer::Activate() {
    WorldPlayer::Activate();
    _petSummoner->Activate();
}

void VT_WorldPlayer::Deactivate() {
    WorldPlayer::Deactivate();
    _petSummoner->Deactivate();
}

void VT_WorldPlayer::SetDeathTree(WorldDeathTree* deathTree) { _petSummoner->SetDeathTree(deathTree); }
