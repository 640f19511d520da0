/*
 * Spawns damage objects at the places of cadavers, which the summoner of the fruit's hero finds.
 * SetAttack fetches that summoner, and the spawn routine then uses it.
 */
#include "game/damage/FruitAttackCadaverDamageObjectSpawner.h"

#include "battle/entities/DefaultRotation.h"
#include "battle/units/IAttack.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/fruits/WorldFruit.h"
#include "game/summoner/PetSummoner.h"

std::unique_ptr<IDamageObjectSpawner> FruitAttackCadaverDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const {
    return std::make_unique<FruitAttackCadaverDamageObjectSpawner>(*this);
}

void FruitAttackCadaverDamageObjectSpawner::SetAttack(IAttack& attack) {
    AttackDamageObjectSpawner::SetAttack(attack);
    // The cast to a reference throws std::bad_cast if the attacking unit is no WorldFruit.
    const VT_WorldPlayer* hero = dynamic_cast<WorldFruit&>(attack.GetUnit()).GetHero();
    _summoner = hero ? &hero->GetPetSummoner() : nullptr;
}

Routine FruitAttackCadaverDamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    if (!_summoner) co_return;
    // The places are copied once, before the first wait, so later spawns use them even if the
    // cadavers have changed by then. The loop follows the places found, not spawnCount.
    const std::vector<Vec3> places = _summoner->ScanCadavers(_args->doStats->spawnCount);
    for (size_t i = 0; i < places.size(); ++i) {
        if (const float wait = GetWaitBefore(static_cast<int>(i)); wait > 0.0f) co_await Seconds(wait);
        Spawn(GetObjectSpawn(), places[i], DefaultRotation, *_args, onSpawned);
    }
}
