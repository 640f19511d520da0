/*
 * Reads the data that all wave generators have in common and checks it. RequireKnownEnemies is for
 * derived generators, which hold the sub-waves and pass each one in with the place to name in a
 * report.
 */
#include "stages/waves/WaveGenerator.h"

#include "battle/ai/StateMachine.h"
#include "battle/units/WorldEnemy.h"
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"

#include <algorithm>

void WaveGenerator::Fields(FieldVisitor& fields) {
    fields("maxUnitCount", _maxUnitCount)("goalUnitCount", _goalUnitCount)("enemies", _enemies)("stateMachineGenerator", _stateMachineGenerator);
}

void WaveGenerator::OnFieldsRead() { ContentRules::Require(*this, !_enemies.empty(), "enemies", "nobody would come"); }

// Only for messages: a guid without an entry still gives a text.
static std::string GetName(const EntitySpawn& spawn) {
    const Assets::Entry* entry = Assets::Get().Find(spawn.GetReferenceGo().guid);
    return entry ? entry->path : "nobody";
}

void WaveGenerator::RequireKnownEnemies(const SubWaveData& subWave, std::string_view place) const {
    ContentRules::Require(*this, !subWave.units.empty(), place, "a sub-wave needs units");
    for (const StageWaveSpawn& unit : subWave.units) {
        // Only the reference is compared, since it is what links a unit to its entry in _enemies.
        const bool isKnown = std::ranges::any_of(_enemies, [&](const StageWaveEnemy& enemy) { return enemy.spawn.GetReferenceGo() == unit.spawn.GetReferenceGo(); });
        ContentRules::Require(*this, isKnown, place, "sends " + GetName(unit.spawn) + ", who isn't among the enemies, where his strength stands");
        ContentRules::Require(*this, unit.unitType != EUnitScaleType::None, place, "a unit needs its unitType");
        // Equal bounds pass; a minimum of 3 with a maximum of 2 doesn't.
        ContentRules::Require(*this, unit.minSpawnAmount <= unit.maxSpawnAmount, place, "minSpawnAmount is more than maxSpawnAmount");
    }
}
