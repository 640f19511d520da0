#pragma once

#include "battle/entities/EntityRef.h"
#include "stages/waves/Wave.h"

/// Bosses, one after the other; each has a sub-wave of his own. The last one clears the stage.
class DungeonBossWave : public Wave {
public:
    Event<> OnBossSpawnedEvent;

    /// Whoever came last; none after his end.
    WorldEnemy* GetBoss() const;
    /// Then only the time, the tree or the player ends it.
    bool IsBossInvincible() const { return _isBossInvincible; }
    void SetBossInvincible(bool isInvincible) { _isBossInvincible = isInvincible; }

    void StartWave() override;
    void FinishWave(bool despawn) override;
    void OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) override;

private:
    void HandleBossDead();

    EntityRef<WorldEnemy> _boss;
    bool _isBossInvincible = false;
    size_t _currentSubWaveIndex = 0;
    Subscription _bossDead;
};
