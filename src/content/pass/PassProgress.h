#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "progression/locks/Notification.h"
#include "records/state/ContentRecords.h"

#include <memory>
#include <vector>

class PassGoal;
class UserClient;
struct PassData;

/// How far the player is in one pass: which rewards he has taken, and which steps are premium.
class PassProgress final : public Lifetime {
public:
    /// One bit for each sub-step: a step whose rewards were all taken.
    static constexpr int32_t ReceivedAllFlag = 0xFFFFF;
    static constexpr int32_t SubStepsOfAllFlags = 20;

    /// The step, and the sub-step.
    Event<int32_t, int32_t> OnNormalRewardsReceivedEvent;
    Event<int32_t, int32_t> OnPremiumRewardsReceivedEvent;

    /// The data outlives it.
    PassProgress(const PassData& data, UserClient& user);
    ~PassProgress() override;

    uint32_t GetId() const;
    const PassData& GetData() const { return _data; }
    UserClient& GetUser() const { return _user; }
    const PassGoal& GetGoal() const { return *_goal; }

    bool IsValidStep(int32_t step) const;
    bool IsValidStep(int32_t step, int32_t subStep) const;
    bool IsPremium(int32_t step) const { return GetStep(step).isPremium; }
    bool IsNormalRewardReceivedAt(int32_t step, int32_t subStep) const;
    bool IsPremiumRewardReceivedAt(int32_t step, int32_t subStep) const;

    void OnNormalRewardReceived(int32_t step, int32_t subStep);
    void OnPremiumRewardReceived(int32_t step, int32_t subStep);
    void UpgradeToPremium(int32_t step);

    /// There is a reward to take.
    Notification& GetNotification();
    void UpdateNotification();

    void LoadPersistentDataNew(const NewModels::PassProgress& data);
    void Activate();
    NewModels::PassProgress GetPersistentDataNew() const { return {_passRewardProgress}; }

private:
    const NewModels::PassRewardProgress& GetStep(int32_t step) const { return _passRewardProgress.at(static_cast<size_t>(step)); }
    /// Of those that are reached.
    bool HasRewardLeft() const;
    bool IsAllReceivedAt(int32_t step, int32_t subStep) const;
    void HandleChanged();
    void UpdateReplica() const;

    const PassData& _data;
    UserClient& _user;
    /// One for each step, as it is stored.
    std::vector<NewModels::PassRewardProgress> _passRewardProgress;
    std::unique_ptr<PassGoal> _goal;
    std::unique_ptr<Notification> _notification;
};
