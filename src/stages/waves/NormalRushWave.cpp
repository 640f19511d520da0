#include "stages/waves/NormalRushWave.h"

#include "battle/game/GameManager.h"
#include "battle/units/EnemyData.h"
#include "battle/units/WorldEnemy.h"
#include "framework/addressables/AddressablesManager.h"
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
    // The latest toast lies on top.
    ShowBossName();
    GameUi::Get().ShowMessage({"BOSS", false}, _bossWaveStartMessageSpawn);
}

void NormalRushWave::ShowBossName() const {
    // He may still be on his way.
    if (_bossSubWave->GetUnits().empty()) return;
    const Prefab* prefab = AddressablesManager::GetInstance().GetLoadedAsset(_bossSubWave->GetUnits().front().spawn.GetReferenceGo());
    if (const auto* boss = prefab ? prefab->GetRoot().GetComponent<WorldEnemy>() : nullptr) GameUi::Get().ShowMessage({boss->GetEnemyData().GetLocalizedName().strKey, true});
}
