#pragma once

#include "content/ContentSettings.h"
#include "progression/rewards/Rewards.h"
#include "progression/rewards/RewardsPreset.h"
#include "records/values/SerializableGuid.h"

class PassGoalGenerator;

enum class EPassRewardType { None, Normal, Premium };

/// One of the two rows of rewards.
struct PassReward {
    EPassRewardType rewardType = EPassRewardType::None;
    /// A sub-step is the step of their amounts.
    std::vector<RewardsPreset> rewardsAtStep;
    /// Of the premium row: what opens it, step by step.
    std::vector<SerializableGuid> premiumPassProductIds;

    void Fields(FieldVisitor& fields);
};

/// A row of rewards along one thing that the player does anyway. It has steps of so many sub-steps; each of these has a
/// goal, a reward for everybody, and one for whoever has bought the premium side of its step.
struct PassData {
    SerializableGuid id;
    LocalizedString localizedName;
    int32_t maxStep = 0;
    int32_t subStepPerStep = 0;
    const PassGoalGenerator* passGoalGenerator = nullptr;
    std::vector<PassReward> passRewards;

    uint32_t GetId() const { return id.GetShortId(); }
    /// None where the pass has no such row.
    const PassReward* GetPassReward(EPassRewardType type) const;
    /// New ones each time; none where there is no such row.
    Rewards GetRewardsAt(EPassRewardType type, int32_t step, int32_t subStep) const;
    /// 0 where nothing opens the premium side.
    uint32_t GetPremiumPassProductId(int32_t step) const;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

class PassSettings final : public ContentSettings {
public:
    const std::vector<PassData>& GetPasses() const { return _passes; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<PassData> _passes;
};
