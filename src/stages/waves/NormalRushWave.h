#pragma once

#include "battle/entities/EntityRef.h"
#include "framework/entities/EntitySpawn.h"
#include "stages/waves/Wave.h"

/// A great many enemies, and when all have fallen, a boss. The stage is cleared with him.
class NormalRushWave : public Wave {
public:
    Event<> OnProgressChangedEvent;
    Event<> OnBossSpawnedEvent;

    int32_t GetKillCount() const { return _killCount; }
    bool IsBossSubWaveStarted() const { return _isBossSubWaveStarted; }
    /// None before he comes, and after his end.
    WorldEnemy* GetBoss() const;

    void SetBossSubWave(std::shared_ptr<SubWave> subWave) { _bossSubWave = std::move(subWave); }
    /// Says who comes.
    void SetBossMessage(const EntitySpawn& message) { _bossMessage = message; }

    void OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) override;
    void OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) override;

protected:
    void OnSubWaveFinished(SubWave& subWave) override;

private:
    void StartBossSubWave();
    void AnnounceBoss() const;

    int32_t _killCount = 0;
    bool _isBossSubWaveStarted = false;
    std::shared_ptr<SubWave> _bossSubWave;
    EntityRef<WorldEnemy> _boss;
    EntitySpawn _bossMessage;
};
