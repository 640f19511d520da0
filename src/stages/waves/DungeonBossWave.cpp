/*
 * Sends bosses one sub wave at a time: each spawned boss is watched for his death, which starts
 * the next sub wave or, after the last, finishes the stage as cleared.
 */
#include "stages/waves/DungeonBossWave.h"

#include "battle/units/WorldEnemy.h"
#include "stages/stages/Stage.h"
#include "stages/waves/SubWave.h"

WorldEnemy* DungeonBossWave::GetBoss() const { return _boss.Get(); }

void DungeonBossWave::StartWave() {
    Prepare();
    Ready();
    StartSubWave(GetSubWaves().at(_currentSubWaveIndex));
}

void DungeonBossWave::FinishWave(bool despawn) {
    Wave::FinishWave(despawn);
    _bossDead.Reset();
}

void DungeonBossWave::OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) {
    // Ends the watch on an earlier boss, so that an invincible one leaves none behind.
    _bossDead.Reset();
    Wave::OnUnitSpawned(subWave, unit);
    _boss = unit;
    if (!_isBossInvincible && unit.GetDamageable()) _bossDead = unit.GetDamageable()->OnDeadChangedEvent.Add([this](IDamageable&) { HandleBossDead(); });
    OnBossSpawnedEvent();
}

void DungeonBossWave::HandleBossDead() {
    // One death moves the wave on once, even if this boss's state changes again.
    _bossDead.Reset();
    // It would take the goal of the next one for its own, and send him again.
    GetSubWaves()[_currentSubWaveIndex]->FinishSpawn();
    // With two sub waves the first death gives 1 and starts the second; the next gives 2 and ends
    // the stage.
    ++_currentSubWaveIndex;
    if (_currentSubWaveIndex >= GetSubWaves().size()) return GetStage().FinishStage(true);
    RestartTotalCount();
    StartSubWave(GetSubWaves()[_currentSubWaveIndex]);
}
