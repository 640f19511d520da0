#include "stages/waves/NormalRushWave.h"

#include "battle/game/GameManager.h"
#include "battle/units/EnemyData.h"
#include "battle/units/WorldEnemy.h"
#include "framework/DelayAction.h"
#include "framework/ui/GameUi.h"
#include "stages/stages/Stage.h"
#include "stages/waves/SubWave.h"

WorldEnemy* NormalRushWave::GetBoss() const { return _boss.Get(); }

void NormalRushWave::SetMessageSpawns(const EntitySpawn& wave, const EntitySpawn& boss) {
    _rushWaveStartMessageSpawn = wave;
    _bossWaveStartMessageSpawn = boss;
}

void NormalRushWave::StartWave() {
    Wave::StartWave();
    const EntitySpawn message = _rushWaveStartMessageSpawn;
    _messageRoutine = GameManager::GetInstance().StartRoutine(
        GameUtils::DelayActionRoutine(WAVE_MESSAGE_DELAY, [message] { GameUi::Get().ShowMessage({"WAVE", false}, message); }));
}

void NormalRushWave::FinishWave(bool despawn) {
    Wave::FinishWave(despawn);
    _messageRoutine.Stop();
}

void NormalRushWave::OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) {
    Wave::OnUnitSpawned(subWave, unit);
    if (!_isBossSubWaveStarted) return;
    _boss = unit;
    // "BOSS" comes next, and so it lies over his name.
    GameUi::Get().ShowMessage({unit.GetEnemyData().GetLocalizedName().strKey, true});
    OnBossSpawnedEvent();
}

void NormalRushWave::OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) {
    Wave::OnUnitDespawned(subWave, unit);
    ++_killCount;
    if (_isBossSubWaveStarted) GetStage().FinishStage(true);
    else if (IsFieldEmpty()) StartBossSubWave();
    OnProgressChangedEvent();
}

void NormalRushWave::OnSubWaveFinished(SubWave& subWave) {
    Wave::OnSubWaveFinished(subWave);
    // All may have fallen before the last call for more.
    if (!_isBossSubWaveStarted && IsFieldEmpty()) StartBossSubWave();
}

void NormalRushWave::StartBossSubWave() {
    _isBossSubWaveStarted = true;
    RestartCount(BOSS_GOAL_UNIT_COUNT);
    Ready();
    StartSubWave(_bossSubWave);
    GameUi::Get().ShowMessage({"BOSS", false}, _bossWaveStartMessageSpawn);
}
