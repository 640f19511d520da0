/*
 * Runs a rush in two phases, first the crowd and then the boss, with _isBossSubWaveStarted as the
 * switch. Both phases share the same spawn and despawn callbacks, so the flag decides whether a
 * unit counts as one of the crowd or as the boss, whose despawn finishes the stage.
 */
#include "stages/waves/NormalRushWave.h"

#include "battle/units/EnemyData.h"
#include "battle/units/WorldEnemy.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/ui/GameUi.h"
#include "stages/stages/Stage.h"
#include "stages/waves/SubWave.h"

WorldEnemy* NormalRushWave::GetBoss() const { return _boss.Get(); }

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
    // The flag goes first: whoever spawns from here on has to be taken for the boss, and an empty
    // field must not start this phase twice.
    _isBossSubWaveStarted = true;
    RestartCount(BOSS_GOAL_UNIT_COUNT);
    Ready();
    StartSubWave(_bossSubWave);
    AnnounceBoss();
}

void NormalRushWave::AnnounceBoss() const {
    // He may still be on his way.
    if (_bossSubWave->GetUnits().empty()) return;
    // Name and icon come from the loaded prefab, since _boss is only set at his spawn. Without
    // that prefab there is no message.
    const Prefab* prefab = AddressablesManager::GetInstance().GetLoadedAsset(_bossSubWave->GetUnits().front().spawn.GetReferenceGo());
    const auto* boss = prefab ? prefab->GetRoot().GetComponent<WorldEnemy>() : nullptr;
    if (!boss) return;
    UITextArgs text(boss->GetEnemyData().GetLocalizedName().strKey, true);
    text.Icon = boss->GetEnemyData().GetIcon();
    GameUi::Get().ShowMessage(std::move(text), _bossMessage);
}
