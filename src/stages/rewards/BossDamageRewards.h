#pragma once

#include "battle/entities/EntityRef.h"
#include "stages/rewards/StageRewardKinds.h"

class Stage;
class StageRewardGenerator;
class StageRewards;
class WorldEnemy;

/// What the damage dealt to a boss pays, step by step, while he may grow with each of them.
class BossDamageRewards {
public:
    explicit BossDamageRewards(const StageRewardGenerator& generator);

    void Setup(const Stage& stage);

    bool IsThere() const { return !_rewards.empty(); }
    const std::vector<BossDamageReward>& GetRewards() const { return _rewards; }
    /// Of the whole run.
    int64_t GetAccBossDamage() const { return _accBossDamage; }

    /// Adds what this hit is worth; false when that is nothing.
    bool Provide(int64_t damage, WorldEnemy& boss, StageRewards& rewards);

private:
    /// How many steps this damage has completed.
    int32_t HandleBossDamageStep(WorldEnemy& boss);
    void StrengthenBoss(WorldEnemy& boss) const;

    const StageRewardGenerator& _generator;
    std::vector<BossDamageReward> _rewards;
    const Stage* _stage = nullptr;
    int64_t _accBossDamage = 0;
    int32_t _currentBossDamageStep = 1;
};
