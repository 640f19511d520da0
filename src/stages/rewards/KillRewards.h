#pragma once

#include "engine/core/Ref.h"
#include "stages/rewards/StageRewardKinds.h"

#include <memory>

class Game;
class Stage;
class StageProgress;
class StageRewardGenerator;
class StageRewards;
class UserClient;
class WorldUnit;

/// What each fallen enemy pays: at once, every few kills, and what it drops.
class KillRewards {
public:
    explicit KillRewards(const StageRewardGenerator& generator);

    void Setup(int32_t step);

    /// Enemies are worth counting.
    bool IsThere() const { return !_instantRewards.empty() || !_percentInstantRewards.empty() || !_lootRewards.empty(); }
    const std::vector<InstantReward>& GetInstantRewards() const { return _instantRewards; }
    const std::vector<PercentInstantReward>& GetPercentInstantRewards() const { return _percentInstantRewards; }
    const std::vector<LootReward>& GetLootRewards() const { return _lootRewards; }
    const std::vector<DropReward>& GetDropRewards() const { return _dropRewards; }

    /// Adds what this one is worth. A stage with a record of its rewards pays by that.
    void Provide(const WorldUnit& unit, const Stage& stage, StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards);

private:
    void ProvideInstantReward(const Stage& stage, StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards);
    void ProvideLootReward(StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards);
    void ProvideDropReward(const WorldUnit& unit, const Stage& stage, StageRewards& rewards) const;
    static void ProvideEventDropReward(const WorldUnit& unit, const Stage& stage, StageRewards& rewards);

    const StageRewardGenerator& _generator;
    /// In which the kinds first appear in the data.
    std::vector<EStageRewardType> _order;
    std::vector<InstantReward> _instantRewards;
    std::vector<PercentInstantReward> _percentInstantRewards;
    std::vector<LootReward> _lootRewards;
    std::vector<DropReward> _dropRewards;
    int32_t _instantRewardKill = 0;
    int32_t _lootRewardKill = 0;
};
