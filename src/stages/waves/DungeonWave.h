#pragma once

#include "battle/entities/EntityRef.h"
#include "stages/waves/Wave.h"

/// Cleared when all have come and fallen.
class DungeonWave : public Wave {
public:
    /// It is one boss, whose health is worth watching.
    bool IsBossWave() const { return _isBossWave; }
    void SetBossWave(bool isBossWave) { _isBossWave = isBossWave; }
    /// None while there is none.
    WorldEnemy* GetBoss();

    void OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) override;

protected:
    void OnSubWaveFinished(SubWave& subWave) override;

private:
    void ClearIfEmpty();

    bool _isBossWave = false;
    EntityRef<WorldEnemy> _boss;
};

/// Its stage fills it with borrowed enemies.
class LuckyWave : public DungeonWave {
public:
    /// A boss can be killed here, also one that can't where he comes from.
    void OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) override;
};
