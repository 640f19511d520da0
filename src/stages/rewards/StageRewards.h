#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/SharedState.h"

#include <memory>
#include <string_view>
#include <vector>

class IRewardData;
class IReward;
class RewardClient;
class StageProgress;
class UserClient;

/// What a stage pays at once, or has paid so far: one entry for each kind of reward, whose amount grows. Whoever pays
/// often sets the amounts back and uses it again.
class StageRewards {
public:
    /// After every payment.
    static SharedState<Event<const StageRewards&>> OnRewardedEvent;

    void AddReward(const IRewardData& data, int64_t amount);
    /// The entries stay.
    void ResetRewardAmount();
    void Clear() { _idToReward.clear(); }

    /// Those with an amount of 0 count too.
    int32_t GetRewardCount() const { return static_cast<int32_t>(_idToReward.size()); }
    /// None without such a reward.
    const RewardClient* GetReward(uint32_t rewardId) const;
    std::vector<std::shared_ptr<RewardClient>> GetRewardAll() const;
    /// Copies of those with an amount, for a popup that stays while this goes on.
    std::vector<std::shared_ptr<const IReward>> GetShownRewards() const;

    /// Pays, and adds what was paid to what this stage, or the one that is played, has brought. With the multiplier the
    /// hero's own ones for this tag raise the amounts first.
    void RewardTo(UserClient& user, bool applyRewardMultiplier, std::string_view rewardTag);
    void RewardTo(UserClient& user, StageProgress* stageProgress, bool applyRewardMultiplier, std::string_view rewardTag);

private:
    OrderedMap<uint32_t, std::shared_ptr<RewardClient>> _idToReward;
};
