/*
 * Shows the kills of a normal stage's wave against their goal, and swaps that bar for the boss's
 * health once a rush wave has begun its boss part. The wave is looked up and cast anew on each
 * call, and a null from the cast means that the stage has another kind of wave. Progress events
 * redraw the kill bar, while the arrival of the boss ties the health bar to him and redraws
 * everything.
 */
#include "ui/hud/stage/UINormalWaveStageProgress.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/ui/LocalizedText.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/waves/NormalRushWave.h"
#include "stages/waves/NormalWanderWave.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/health/BaseUIHealthBar.h"
#include "ui/texts/UITextController.h"

#include <algorithm>

void UINormalWaveStageProgress::Fields(FieldVisitor& fields) {
    UIStageProgress::Fields(fields);
    fields("stageNameTxt", _stageNameTxt)("progressGo", _progressGo)("bossProgressGo", _bossProgressGo)("progressBar", _progressBar)("bossIconImg", _bossIconImg);
    fields("rushClip", _rushClip);
}

NormalWaveStage* UINormalWaveStageProgress::GetNormalWaveStage() const { return dynamic_cast<NormalWaveStage*>(GetStage()); }
NormalWanderWave* UINormalWaveStageProgress::GetWanderWave() const { return GetNormalWaveStage() ? dynamic_cast<NormalWanderWave*>(&GetNormalWaveStage()->GetWave()) : nullptr; }
NormalRushWave* UINormalWaveStageProgress::GetRushWave() const { return GetNormalWaveStage() ? dynamic_cast<NormalRushWave*>(&GetNormalWaveStage()->GetWave()) : nullptr; }

void UINormalWaveStageProgress::OnStageStarted() {
    // Both kinds of wave put their subscriptions into _whileStarted, which the base resets when
    // the stage finishes or the display is disabled.
    if (NormalWanderWave* wave = GetWanderWave()) _whileStarted += wave->OnProgressChangedEvent.Add([this] { HandleProgressChanged(); });
    if (NormalRushWave* wave = GetRushWave()) {
        _whileStarted += wave->OnProgressChangedEvent.Add([this] { HandleProgressChanged(); });
        _whileStarted += wave->OnBossSpawnedEvent.Add([this] { HandleRushWaveBossSpawned(); });
        StartRoutine(PulseRoutine());
    }
    UIStageProgress::OnStageStarted();
}

Routine UINormalWaveStageProgress::PulseRoutine() {
    // The base makes the display visible only after this routine has been started, so the wait
    // also keeps the pulse from being spent on something that can't be seen yet.
    co_await Seconds(PULSE_DELAY);
    if (_rushClip) Audio::Get().Play(*_rushClip);
    Tweens::PunchScale(*_progressGo, {0.12f, 0.3f, 0.0f}, 0.9f, 4, 0.5f);
    Tweens::PunchScale(*_bossIconImg, Vec3(0.6f, 0.6f, 0.0f), 0.9f, 4, 0.5f);
}

void UINormalWaveStageProgress::OnStageFinished() {
    UIStageProgress::OnStageFinished();
    // This one isn't part of _whileStarted, so the reset in the base leaves it alone and it has to
    // be dropped here.
    _bossHealthChanged.Reset();
}

void UINormalWaveStageProgress::UpdateUI() {
    if (!GetNormalWaveStage()) return;
    // The suffix brings its own space: for step 12 it is " 12". It is set before the text is.
    if (LocalizedText* name = _stageNameTxt->GetLocalize()) name->SetSuffix(" " + std::to_string(GetStage()->GetStep()));
    _stageNameTxt->SetText("Stage", true);
    const NormalRushWave* rush = GetRushWave();
    const bool isBossThere = rush && rush->IsBossSubWaveStarted();
    // There are three states: a wander wave shows the kill bar alone, a rush wave adds the icon,
    // and the boss part leaves only the boss's bar.
    _bossIconImg->SetActive(rush && !isBossThere);
    _progressGo->SetActive(!isBossThere);
    _bossProgressGo->SetActive(isBossThere);
    // The boss part may have begun while GetBoss still gives null. The health bar then keeps its
    // value until HandleRushWaveBossSpawned calls UpdateUI again.
    if (!isBossThere) HandleProgressChanged();
    else if (const WorldEnemy* boss = rush->GetBoss()) GetBossHealthBar()->UpdateUI(boss->GetDamageable()->GetNormalizedHealth());
}

void UINormalWaveStageProgress::ShowKills(int32_t kills, int32_t goal, bool hasLabel) {
    // Kills beyond the goal are cut off: 57 of 50 become "50/50" and a full bar. A goal of 0 gives
    // an empty bar instead of a division by zero.
    kills = std::min(kills, goal);
    const float share = goal > 0 ? static_cast<float>(kills) / static_cast<float>(goal) : 0.0f;
    _progressBar->SetValue(share, hasLabel ? std::to_string(kills) + "/" + std::to_string(goal) : "", false);
}

void UINormalWaveStageProgress::HandleProgressChanged() {
    if (const NormalWanderWave* wave = GetWanderWave()) ShowKills(wave->GetKillCount(), wave->GetGoalKillCount(), true);
    if (const NormalRushWave* wave = GetRushWave()) ShowKills(wave->GetKillCount(), wave->GetGoalUnitCount(), false);
}

void UINormalWaveStageProgress::HandleRushWaveBossSpawned() {
    if (const WorldEnemy* boss = GetRushWave()->GetBoss()) {
        const IDamageable* health = boss->GetDamageable();
        // The number that comes with the event is ignored; the share is read from the captured
        // health instead.
        _bossHealthChanged = boss->GetDamageable()->OnHealthChangedEvent.Add([this, health](int64_t) { GetBossHealthBar()->DOUpdateUI(health->GetNormalizedHealth()); });
    }
    UpdateUI();
}
