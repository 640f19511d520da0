#pragma once

#include "ui/hud/stage/UIStageProgress.h"

class NormalRushWave;
class NormalWanderWave;
class NormalWaveStage;
class SoundClip;
class UITextController;

/// Of a normal stage: who has fallen of how many, and then the boss.
class UINormalWaveStageProgress final : public UIStageProgress {
public:
    /// Seconds.
    static constexpr float PULSE_DELAY = 1.5f;

    void OnStageStarted() override;
    void OnStageFinished() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void UpdateUI() override;

private:
    NormalWaveStage* GetNormalWaveStage() const;
    NormalWanderWave* GetWanderWave() const;
    NormalRushWave* GetRushWave() const;
    void ShowKills(int32_t kills, int32_t goal, bool hasLabel);
    void HandleProgressChanged();
    void HandleRushWaveBossSpawned();
    /// The great rush begins.
    Routine PulseRoutine();

    Ref<UITextController> _stageNameTxt;
    Ref<SceneObject> _progressGo;
    Ref<SceneObject> _bossProgressGo;
    Ref<UISlicedBar> _progressBar;
    /// Says that a boss will come.
    Ref<SceneObject> _bossIconImg;
    const SoundClip* _rushClip = nullptr;
    Subscription _bossHealthChanged;
};
