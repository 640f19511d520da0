#pragma once

#include "battle/entities/EntityRef.h"
#include "engine/core/Event.h"
#include "stages/rewards/BossDamageRewards.h"
#include "stages/rewards/IStageRewardHandler.h"
#include "stages/rewards/KillRewards.h"
#include "stages/rewards/StageRewards.h"

class StageProgress;
class WorldEnemy;

/// Pays what happens in a stage into the player's inventory at once: fallen enemies, damage to a boss, the first clear
/// of a step. It keeps the stage's records of all that, and pays by them when the stage is swept.
class DefaultStageRewardHandler final : public Lifetime, public IStageRewardHandler {
public:
    explicit DefaultStageRewardHandler(const StageRewardGenerator& generator);

    const StageRewardGenerator& GetRewardGenerator() const { return _generator; }

    void Setup(Stage& stage) override;
    void OnStageEnter() override {}
    void OnStageExit() override;
    void OnStageStarted() override;
    void OnStageFinished() override;
    void OnStageSkipped() override;

    /// The sweep. False when the records have nothing to pay.
    bool RewardByRecord(StageProgress& stageProgress);

private:
    void HandleUnitDespawned(WorldEnemy& enemy);
    void HandleBossHealthChanged(int64_t damage);
    void HandleDeathTreeDamageTaken();
    void AddPaidToRecord();
    void PayFirstClear();
    void ShowAcquiredRewards(const StageProgress* stageProgress) const;
    /// Adds what the records say of such rewards.
    template <class Rewards>
    void AddByRecords(const StageProgress& stageProgress, const Rewards& rewards);

    const StageRewardGenerator& _generator;
    KillRewards _killRewards;
    BossDamageRewards _bossDamageRewards;
    StageRewards _stageRewards;

    Ref<Stage> _stage;
    Ref<StageProgress> _stageProgress;
    // Its records; -1 without such a one.
    int32_t _rewardRecordIndex = -1;
    int32_t _bossDamageRecordIndex = -1;
    int32_t _damageTakenRecordIndex = -1;

    EntityRef<WorldEnemy> _boss;
    int64_t _lastBossHealth = 0;
    Subscriptions _whileStarted;
};
