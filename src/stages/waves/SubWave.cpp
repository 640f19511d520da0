/*
 * Spawns groups of enemies for a wave and keeps a record of those alive. Setup ties it to the wave
 * and attaches the stats of the step, Start weakens them, and Spawn goes through SpawnGroup to
 * SpawnUnit, which records each enemy and tells the wave. A despawn comes back through
 * HandleEnemyDead. What the wave does on hearing of a unit may finish this sub-wave in the middle
 * of a spawn, which is why _isFinished is asked again on the way.
 */
#include "stages/waves/SubWave.h"

#include "battle/game/Game.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Random.h"
#include "framework/Chance.h"
#include "stages/stages/Stage.h"
#include "stages/waves/Wave.h"

#include <algorithm>
#include <limits>

void SubWave::Setup(Wave& wave, int32_t step, std::span<const StageWaveEnemy> enemies) {
    _wave = &wave;
    for (StageWaveSpawn& unit : _data.units) {
        // Units are matched by the object they spawn, and the first match counts. A unit without
        // one keeps the stats it has.
        const auto enemy = std::ranges::find_if(enemies, [&](const StageWaveEnemy& each) { return each.spawn.GetReferenceGo() == unit.spawn.GetReferenceGo(); });
        if (enemy != enemies.end()) unit.OverrideStats = enemy->NewStatsAtStep(unit.unitType, step);
    }
}

void SubWave::TakePlaceOf(const SubWaveData& other) {
    _data.spawnPoint = other.spawnPoint;
    _data.wavePointDistance = other.wavePointDistance;
    _data.wavePointRandOffset = other.wavePointRandOffset;
}

void SubWave::SetRoutine(RoutineHandle routine) {
    // Its first stretch may have been the last.
    if (_isSpawning) _routine = std::move(routine);
    else routine.Stop();
}

void SubWave::Start() {
    _isSpawning = true;
    const Ref<IDeathTree> tree = IDeathTree::Get();
    if (!tree) return;
    for (StageWaveSpawn& unit : _data.units) {
        if (!unit.OverrideStats) continue;
        IOverrideEnemyStats& stats = *unit.OverrideStats;
        // The result is written back into the stats, so a second Start would weaken them again:
        // with a factor of 0.9, health 1000 becomes 900 and then 810.
        stats.SetHealth(ToInt64(double(stats.GetHealth()) * tree->GetEnemyHealthDecrease()));
        stats.SetAttackDamage(ToInt64(double(stats.GetAttackDamage()) * tree->GetEnemyAttackDamageDecrease()));
        stats.SetArmor(ToInt64(double(stats.GetArmor()) * tree->GetEnemyArmorDecrease()));
    }
}

void SubWave::FinishSpawn() {
    _isSpawning = false;
    _routine = {};
}

void SubWave::Finish(bool despawn) {
    // Set before anything else, so that a group on its way stops after the current unit.
    _isFinished = true;
    // This needs the handle that FinishSpawn clears.
    _routine.Stop();
    FinishSpawn();
    // Whoever goes now is neither a kill nor a loss.
    for (auto& [id, alive] : std::exchange(_idToEnemy, {})) {
        // Dropped before the despawn, or HandleEnemyDead would report it to the wave.
        alive.despawned.Reset();
        if (despawn && alive.enemy) alive.enemy->Despawn(true);
    }
}

std::vector<WorldEnemy*> SubWave::GetEnemies() const {
    std::vector<WorldEnemy*> enemies;
    for (const auto& [id, alive] : _idToEnemy) {
        if (alive.enemy) enemies.push_back(alive.enemy.Get());
    }
    return enemies;
}

// ---- spawning

int32_t SubWave::GetRandomGroupCount() const { return Random::Range(_data.minSpawnCount, _data.maxSpawnCount); }
// With a goal of 200 and a total of 195, 5 are missing. At 0 or below, SpawnGroup brings nobody.
int32_t SubWave::GetMissingUnitCount() const { return _wave->GetGoalUnitCount() - _wave->GetTotalUnitCount(); }

void SubWave::Spawn() {
    const int32_t groups = GetRandomGroupCount();
    for (int32_t group = 0; group < groups; ++group) {
        // The missing number is asked for anew for each group, as the one before may have used it
        // up.
        SpawnGroup(_data.spawnPoint + GameUtils::GetRandomPointOnCircleEdge(_data.wavePointDistance), GetMissingUnitCount());
    }
}

void SubWave::SpawnGroup(Vec3 place, int32_t mostUnits) {
    if (_data.units.empty()) return;
    // A copy: whoever comes may bring about the end of all this.
    const StageWaveSpawn unit = _data.units[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(_data.units.size())))];
    // Range leaves out its upper end, hence the + 1: amounts from 2 to 4 can give 2, 3 or 4, and
    // if only 3 are wanted, 4 becomes 3.
    const int32_t amount = std::min(Random::Range(unit.minSpawnAmount, unit.maxSpawnAmount + 1), mostUnits);
    for (int32_t i = 0; i < amount && !_isFinished; ++i) SpawnUnit(unit, place + Vec3(Random::InUnitDisc() * _data.wavePointRandOffset, 0.0f));
}

void SubWave::SpawnUnit(const StageWaveSpawn& unit, Vec3 place) {
    const EnemyInitializationArgs args(unit.unitType, unit.OverrideStats, _wave->GetEnemyTarget());
    auto& enemy = dynamic_cast<WorldEnemy&>(_wave->GetStage().GetGame().SpawnGameEntity(unit.spawn, place, &args));
    // Finish can't have known of this enemy, which isn't recorded yet, so it is sent away here and
    // not counted.
    if (_isFinished) return enemy.Despawn(true);

    const int32_t instanceId = enemy.GetInstanceId();
    const bool isAlive = enemy.IsAlive(instanceId);
    ++_totalUnitCount;
    if (isAlive) {
        Subscription despawned = enemy.OnDespawnedEvent.Add([this, instanceId](WorldGameEntity& dead) { HandleEnemyDead(static_cast<WorldEnemy&>(dead), instanceId); });
        // Recorded before the wave hears of it, so that GetEnemies already includes it and a
        // Finish from there can remove it.
        _idToEnemy[instanceId] = {enemy, std::move(despawned)};
    }
    _wave->OnUnitSpawned(*this, enemy);
    // It fell while it appeared, before anybody could hear of it: the wave would wait for it for ever.
    if (!isAlive && !_isFinished) _wave->OnUnitDespawned(*this, enemy);
}

void SubWave::HandleEnemyDead(WorldEnemy& enemy, int32_t instanceId) {
    // Erased first, so that the wave no longer finds it among the living when it is told.
    _idToEnemy.erase(instanceId);
    _wave->OnUnitDespawned(*this, enemy);
}

// ---- wandering

void WanderSubWave::Spawn() {
    const int32_t groups = GetRandomGroupCount();
    for (int32_t group = 0; group < groups; ++group) {
        const Vec2 point = Random::InUnitDisc();
        // Moves a point of the unit disc out onto the ring. With distances of 3 and 10, a point
        // 0.5 from the centre lands at 3 + 0.5 * 7 = 6.5, in the same direction.
        const Vec2 offset = Normalized(point) * _minDistance + point * (_maxDistance - _minDistance);
        // The largest number there is as a limit leaves each group its full random size.
        SpawnGroup(GetWavePoint() + Vec3(offset, 0.0f), std::numeric_limits<int32_t>::max());
    }
}
