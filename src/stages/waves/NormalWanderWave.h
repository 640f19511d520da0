#pragma once

#include "stages/waves/Wave.h"

/// Enemies wander about and never end. Once enough have fallen the stage is cleared, if the player wants to go on to
/// the next one; otherwise they are farmed for ever.
class NormalWanderWave : public Wave {
public:
    Event<> OnProgressChangedEvent;

    int32_t GetKillCount() const { return _killCount; }
    int32_t GetGoalKillCount() const { return _goalKillCount; }
    void SetGoalKillCount(int32_t count) { _goalKillCount = count; }

    void StartWave() override;
    void FinishWave(bool despawn) override;
    void OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) override;

private:
    void ClearIfWanted();

    int32_t _killCount = 0;
    int32_t _goalKillCount = 0;
    Subscription _stageModeChanged;
};
