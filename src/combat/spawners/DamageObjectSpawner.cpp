/*
 * Turns authored stats into damage objects on the field, in rounds spread over time. SetUnit fills
 * the arguments with the unit, its enemy mask and a damage processor; SpawnRoutine then runs the
 * rounds, and the rounds here end in Spawn, which creates an object, lets the subclass handle it
 * and tells the owner last. SetUnit has to come first, because Spawn does nothing without a game
 * and a processor. Stats are read again after waits, so a change reaches a round that is already
 * running.
 */
#include "combat/spawners/DamageObjectSpawner.h"

#include "battle/game/Game.h"
#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/IDamageObject.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"

#include <algorithm>
#include <cmath>

static std::unique_ptr<DamageObjectInitializationArgs> MakeArgs(const DoStats& stats) {
    auto args = std::make_unique<DamageObjectInitializationArgs>();
    // A copy, so that changes to these stats leave the authored ones in the generator as they
    // were.
    args->doStats = std::make_shared<DoStats>(stats);
    return args;
}

DamageObjectSpawner::DamageObjectSpawner(const DamageObjectSpawnerGenerator& generator)
    : _args(MakeArgs(generator.GetDOStats())), _generator(generator), _spawnRotation(FromDegrees(Vec3(0.0f))) {}

void DamageObjectSpawner::SetDOInitializationArgs(std::unique_ptr<DamageObjectInitializationArgs> args) {
    // Only the stats carry over. The unit, target mask and processor of the old arguments do not,
    // so SetUnit comes after this unless the new arguments bring their own.
    if (!args->doStats) args->doStats = _args->doStats;
    _args = std::move(args);
}

const EntitySpawn& DamageObjectSpawner::GetObjectSpawn() const { return _generator.GetObjectSpawn(); }

void DamageObjectSpawner::Bind(DamageObjectInitializationArgs& args, WorldUnit& unit) const {
    args.unit = unit;
    args.targetMask = unit.GetEnemyMask();
    if (_generator.GetDamageProcessorGenerator().HasGenerator()) args.damageProcessor = _generator.GetDamageProcessorGenerator().GenerateDamageProcessor(unit);
}

void DamageObjectSpawner::SetUnit(WorldUnit& unit) {
    _game = unit.GetGame();
    Bind(*_args, unit);
}

Routine DamageObjectSpawner::SpawnRoutine(OnSpawned onSpawned) {
    for (int i = 0; i < _args->doStats->repeat; ++i) {
        // Counts from the end of the round before: a repeat of 3 with a delay of 0.5 gives three
        // rounds with two waits of half a second.
        if (i > 0) co_await Seconds(_args->doStats->repeatDelay);
        co_await SpawnOneShotRoutine(onSpawned);
    }
}

Routine DamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    for (int i = 0; i < _args->doStats->spawnCount; ++i) {
        if (const float wait = GetWaitBefore(i); wait > 0.0f) co_await Seconds(wait);
        Spawn(GetObjectSpawn(), GetSpawnPosition(), GetSpawnRotation(), *_args, onSpawned);
    }
}

void DamageObjectSpawner::Spawn(const EntitySpawn& spawn, Vec3 position, Quat rotation, const DamageObjectInitializationArgs& args, const OnSpawned& onSpawned) {
    if (!_game || !args.damageProcessor) return;
    WorldGameEntity& object = _game->SpawnGameEntity(spawn, position, rotation, nullptr, &args);
    HandleSpawned(object);
    // Throws std::bad_cast for an entity that is no IDamageObject, but only where a callback was
    // given.
    if (onSpawned) onSpawned(dynamic_cast<IDamageObject&>(object));
}

// ---- several at one place

MultipleDamageObjectSpawner::MultipleDamageObjectSpawner(const DamageObjectSpawnerGenerator& generator)
    : DamageObjectSpawner(generator), _generator(generator), _objectCount(std::min(generator.GetMultipleDoSpawns().size(), generator.GetMultipleDOStats().size())) {
    for (size_t i = 0; i < _objectCount; ++i) {
        // The first entry replaces what the base made from the single stats; entry 2 lands in
        // _furtherArgs at 1, as GetArgsAt expects.
        if (i == 0) _args = MakeArgs(generator.GetMultipleDOStats()[i]);
        else _furtherArgs.push_back(MakeArgs(generator.GetMultipleDOStats()[i]));
    }
}

void MultipleDamageObjectSpawner::SetUnit(WorldUnit& unit) {
    DamageObjectSpawner::SetUnit(unit);
    for (const auto& args : _furtherArgs) Bind(*args, unit);
}

Routine MultipleDamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    // Rotation and place are taken once, so the round stays together even if either is set anew
    // during a wait.
    const Quat rotation = GetSpawnRotation();
    const float angle = glm::radians(ToDegrees(rotation).z);
    const Vec3 position = GetSpawnPosition() + Vec3(std::cos(angle), std::sin(angle), 0.0f) * _generator.GetSpawnOffset();
    // The first object's stats rule the round, capped by the pairs of spawn and stats: a
    // spawnCount of 5 with 3 pairs gives 3 objects.
    for (int i = 0; i < std::min<int>(_args->doStats->spawnCount, static_cast<int>(_objectCount)); ++i) {
        if (const float wait = GetWaitBefore(i); wait > 0.0f) co_await Seconds(wait);
        Spawn(_generator.GetMultipleDoSpawns()[static_cast<size_t>(i)], position, rotation, GetArgsAt(static_cast<size_t>(i)), onSpawned);
    }
}

// ---- turned

Routine RotationDamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    for (int i = 0; i < _args->doStats->spawnCount; ++i) {
        if (const float wait = GetWaitBefore(i); wait > 0.0f) co_await Seconds(wait);
        // The first object keeps the spawn rotation; at 30 degrees the third is turned by 60.
        Spawn(GetObjectSpawn(), GetSpawnPosition(), GetSpawnRotation() * FromDegrees2D(_rotationAngle * static_cast<float>(i)), *_args, onSpawned);
    }
}

// ---- of an attack

void AttackDamageObjectSpawner::SetAttack(IAttack& attack) {
    _attack = &attack;
    SetUnit(attack.GetUnit());
}

void AttackDamageObjectSpawner::UpdateValues() {
    // Needs SetAttack before it. Without an attack point the unit's own object gives the place.
    const SceneObject* point = _attack->GetAttackPoint();
    SetSpawnPosition((point ? *point : _attack->GetUnit().GetObject()).GetTransform().GetPosition());
    SetSpawnRotation(FromDegrees(Vec3(0.0f)));
    if (_args->damageProcessor) _args->damageProcessor->UpdateValues();
}
