#pragma once

#include "engine/assets/Asset.h"
#include "records/values/LocalizedString.h"
#include "stages/rewards/LuckyStageRewardHandler.h"
#include "stages/rewards/StageRewardData.h"

#include <memory>

class IStageRewardHandler;
class Picture;
class StageProgress;
class StageRewards;
class UserClient;
class WorldProgress;

/// Paid while the stage is played and swept, or taken from the menu of worlds.
enum class EStageRewardOffer { Auto, Manual };

/// Which handler it makes.
enum class EStageRewardHandlerType { Default, Lucky };

/// What a stage pays, and when. It makes the handler of each run.
class StageRewardGenerator : public Asset {
public:
    virtual std::shared_ptr<IStageRewardHandler> Generate() const;

    EStageRewardHandlerType GetRewardHandlerType() const { return _rewardHandlerType; }
    EStageRewardOffer GetStageRewardOffer() const { return _stageRewardOffer; }
    /// In a popup, when the stage is left or was swept.
    bool ShowsAcquiredRewards() const { return _showAcquiredRewards; }
    const Picture* GetRewardIcon() const { return _rewardIcon; }
    const LocalizedString& GetGoalLocalizedName() const { return _goalLocalizedName; }
    const Picture* GetGoalIcon() const { return _goalIcon; }
    /// Which of the hero's multipliers count.
    const std::string& GetRewardTag() const { return _rewardTag; }
    const std::vector<StageRewardData>& GetStageRewards() const { return _stageRewards; }

    /// Instant rewards pay only every so many kills.
    bool HasInstantRewardRequiredKill() const { return _hasInstantRewardRequiredKill; }
    int32_t GetInstantRewardRequiredKill() const { return _instantRewardRequiredKill; }
    /// Without it, loot doesn't pay for kills.
    bool HasLootRewardRequiredKill() const { return _hasLootRewardRequiredKill; }
    int32_t GetLootRewardRequiredKill() const { return _lootRewardRequiredKill; }
    /// So often chance picks for each kill.
    int32_t GetDropCount() const { return _dropCount; }
    bool IsEventRewardDropEnabled() const { return _isEventRewardDropEnabled; }

    /// All damage together that completes a step of it.
    const InverseValueLong& GetTargetBossDamage() const { return _targetBossDamage; }
    int32_t GetMaxBossDamageStep() const { return _maxBossDamageStep; }
    /// The boss grows with each step.
    bool HasBossDamageUp() const { return _hasBossDamageUp; }
    /// Each hit pays, rather than each step.
    bool HasRewardPerDamage() const { return _rewardPerDamage; }

    // ---- what is taken from the menu: one step of the best damage at a time
    /// None where nothing is.
    const BossDamageRewardData* GetManualReward() const;
    /// Whether the player has more steps before him, reached or not.
    bool HasManualRewardLeft(const StageProgress& stageProgress) const;
    bool CanReceiveManualStageRewards(const StageProgress& stageProgress) const;
    /// What was paid; none when there is nothing to take.
    std::shared_ptr<StageRewards> ReceiveManualStageRewards(UserClient& user, StageProgress& stageProgress, WorldProgress& worldProgress) const;
    /// All that he has reached and not taken, before it begins anew.
    std::shared_ptr<StageRewards> ReceiveManualStageRewardsLeft(UserClient& user, StageProgress& stageProgress) const;

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    bool IsNextStepReached(const StageProgress& stageProgress) const;
    void TakeNextStep(StageProgress& stageProgress, StageRewards& rewards) const;

    EStageRewardHandlerType _rewardHandlerType = EStageRewardHandlerType::Default;
    EStageRewardOffer _stageRewardOffer = EStageRewardOffer::Auto;
    bool _showAcquiredRewards = false;
    const Picture* _rewardIcon = nullptr;
    LocalizedString _goalLocalizedName;
    const Picture* _goalIcon = nullptr;
    std::string _rewardTag;
    std::vector<StageRewardData> _stageRewards;
    bool _hasInstantRewardRequiredKill = false;
    int32_t _instantRewardRequiredKill = 0;
    int32_t _dropCount = 0;
    bool _isEventRewardDropEnabled = false;
    InverseValueLong _targetBossDamage;
    bool _hasBossDamageUp = false;
    int32_t _maxBossDamageStep = 100;
    bool _rewardPerDamage = false;
    bool _hasLootRewardRequiredKill = false;
    int32_t _lootRewardRequiredKill = 0;
    LuckyStageRewardHandlerData _luckyStageRewardHandler;
};

/// The same under the name that some stage data uses.
class KillStageRewardGenerator final : public StageRewardGenerator {};
