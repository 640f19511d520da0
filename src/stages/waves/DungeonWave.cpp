/*
 * Finishes the stage as won once the field is empty, and makes the boss of a lucky wave mortal.
 * Emptiness is looked at after a despawn and after a sub-wave ends, each time once the base class
 * has done its part.
 */
#include "stages/waves/DungeonWave.h"

#include "battle/health/ExtendableDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "stages/stages/Stage.h"
#include "stages/waves/SubWave.h"

WorldEnemy* DungeonWave::GetBoss() {
    // The first boss found is kept; the sub-waves are searched again only while the reference
    // holds nobody.
    if (_boss) return _boss.Get();
    for (const auto& subWave : GetSubWaves()) {
        for (WorldEnemy* enemy : subWave->GetEnemies()) {
            if (!enemy->IsBoss()) continue;
            _boss = enemy;
            return enemy;
        }
    }
    return nullptr;
}

void DungeonWave::OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) {
    Wave::OnUnitDespawned(subWave, unit);
    ClearIfEmpty();
}

void DungeonWave::OnSubWaveFinished(SubWave& subWave) {
    Wave::OnSubWaveFinished(subWave);
    // The last may have fallen before it asked whether more should come.
    ClearIfEmpty();
}

void DungeonWave::ClearIfEmpty() {
    if (IsFieldEmpty()) GetStage().FinishStage(true);
}

void LuckyWave::OnUnitSpawned(SubWave& subWave, WorldEnemy& unit) {
    // Health of another type gives null here and is left as it is.
    auto* health = IsBossWave() ? dynamic_cast<ExtendableDamageable*>(unit.GetDamageable()) : nullptr;
    if (health) health->SetInvincible(false);
    DungeonWave::OnUnitSpawned(subWave, unit);
}
