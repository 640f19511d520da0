/*
 * Pays for skills with the summoner's cadavers: one spawns a damage object for each place it gets
 * back, the other takes them as its cost.
 */
#include "game/summoner/CadaverSkills.h"

#include "battle/entities/DefaultRotation.h"
#include "game/summoner/PetSummoner.h"

Routine CadaverConsumeSkillDamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    std::vector<Vec3> places;
    auto* summoner = GetUnit() ? GetUnit()->GetObject().GetComponent<PetSummoner>() : nullptr;
    // Taken all at once, before the first wait. Without a summoner places stays empty, and nothing
    // spawns.
    if (summoner) summoner->ConsumeCadavers(GetDOStats().spawnCount, places);
    for (size_t i = 0; i < places.size(); ++i) {
        if (const float wait = GetWaitBefore(static_cast<int>(i)); wait > 0.0f) co_await Seconds(wait);
        Spawn(GetObjectSpawn(), places[i], DefaultRotation, *_args, onSpawned);
    }
}

std::unique_ptr<IDamageObjectSpawner> CadaverSkillDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const {
    return std::make_unique<CadaverConsumeSkillDamageObjectSpawner>(*this);
}

bool CadaverSkillSpectre::ConsumeCost() {
    auto* summoner = GetUnit().GetObject().GetComponent<PetSummoner>();
    // Refuses below two cadavers, before any is consumed.
    if (!summoner || summoner->GetSummonedCadaverCount() < 2) return false;
    std::vector<Vec3> places;
    _spectreCount = summoner->ConsumeCadavers(_spectreCount, places);
    return true;
}
