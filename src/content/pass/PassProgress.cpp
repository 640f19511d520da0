/*
 * Keeps which rewards of a pass were taken, as one bit per sub-step in an entry per step, and
 * which steps are premium. A change sets its entry first, then goes through HandleChanged to the
 * notification and the replica, and for a reward ends with the event. Whether a reward is left
 * depends on these flags and on the next target of the goal. Stored data is loaded over the empty
 * entries, and Activate then brings the goal up to date.
 */
#include "content/pass/PassProgress.h"

#include "content/pass/PassGoal.h"
#include "content/pass/PassSettings.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

// A negative maxStep would become a huge size in the cast, so it counts as 0. The goal comes last
// because generating it hands out this object, whose data, user and entries are set by then.
PassProgress::PassProgress(const PassData& data, UserClient& user)
    : _data(data), _user(user), _passRewardProgress(static_cast<size_t>(std::max(0, data.maxStep))), _goal(data.passGoalGenerator->GeneratePassGoal(*this)) {}
// The header only declares PassGoal, and the unique_ptr needs the whole class to delete it.
PassProgress::~PassProgress() = default;

uint32_t PassProgress::GetId() const { return _data.GetId(); }
bool PassProgress::IsValidStep(int32_t step) const { return step >= 0 && step < std::ssize(_passRewardProgress); }
bool PassProgress::IsValidStep(int32_t step, int32_t subStep) const { return IsValidStep(step) && subStep >= 0 && subStep < _data.subStepPerStep; }

// ---- what was taken

static int32_t GetSubStepFlag(int32_t subStep) { return static_cast<int32_t>(1u << (static_cast<uint32_t>(subStep) % 32)); }

// Sub-step 3 is tested with the bit 1 << 3 = 8. A step outside the entries throws, since GetStep
// reads with at().
bool PassProgress::IsNormalRewardReceivedAt(int32_t step, int32_t subStep) const { return GetStep(step).normalRewardReceivedFlags & GetSubStepFlag(subStep); }
bool PassProgress::IsPremiumRewardReceivedAt(int32_t step, int32_t subStep) const { return GetStep(step).premiumRewardReceivedFlags & GetSubStepFlag(subStep); }

// An unknown step or sub-step is ignored without an event. Listeners are called last, so they find
// the flag and the notification already up to date.
void PassProgress::OnNormalRewardReceived(int32_t step, int32_t subStep) {
    if (!IsValidStep(step, subStep)) return;
    _passRewardProgress[static_cast<size_t>(step)].normalRewardReceivedFlags |= GetSubStepFlag(subStep);
    HandleChanged();
    OnNormalRewardsReceivedEvent(step, subStep);
}

void PassProgress::OnPremiumRewardReceived(int32_t step, int32_t subStep) {
    if (!IsValidStep(step, subStep)) return;
    _passRewardProgress[static_cast<size_t>(step)].premiumRewardReceivedFlags |= GetSubStepFlag(subStep);
    HandleChanged();
    OnPremiumRewardsReceivedEvent(step, subStep);
}

// Premium rewards of sub-steps reached long ago count as left from here on, so the notification
// may come on again.
void PassProgress::UpgradeToPremium(int32_t step) {
    if (!IsValidStep(step)) return;
    _passRewardProgress[static_cast<size_t>(step)].isPremium = true;
    HandleChanged();
}

void PassProgress::HandleChanged() {
    UpdateNotification();
    UpdateReplica();
}

// ---- the red dot

Notification& PassProgress::GetNotification() {
    // Made on first request. Until then UpdateNotification does nothing, so a new one has to be
    // brought up to date here.
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        UpdateNotification();
    }
    return *_notification;
}

void PassProgress::UpdateNotification() {
    if (_notification) _notification->SetNotified(HasRewardLeft());
}

bool PassProgress::IsAllReceivedAt(int32_t step, int32_t subStep) const {
    return IsNormalRewardReceivedAt(step, subStep) && (!IsPremium(step) || IsPremiumRewardReceivedAt(step, subStep));
}

// With step 2 and sub-step 3 as the next target, it looks at steps 0 and 1 as a whole, at
// sub-steps 0 to 2 of step 2, and at sub-step 3 if that is reached.
bool PassProgress::HasRewardLeft() const {
    const int32_t next = _goal->GetNextTargetStep();
    const int32_t nextSubStep = _goal->GetNextTargetSubStep();
    // A pass without steps has -1 as its target step once activated.
    if (!IsValidStep(next, nextSubStep)) return false;
    for (int32_t step = 0; step < next; ++step) {
        if (GetStep(step).normalRewardReceivedFlags != ReceivedAllFlag) return true;
        if (IsPremium(step) && GetStep(step).premiumRewardReceivedFlags != ReceivedAllFlag) return true;
    }
    for (int32_t subStep = 0; subStep < nextSubStep; ++subStep) {
        if (!IsAllReceivedAt(next, subStep)) return true;
    }
    // The last one stays the next target, also when it is reached.
    return _goal->IsReachedAt(next, nextSubStep) && !IsAllReceivedAt(next, nextSubStep);
}

// ---- the state

void PassProgress::LoadPersistentDataNew(const NewModels::PassProgress& data) {
    // The stored data may have another number of steps: surplus ones are dropped, and missing ones
    // stay as they were.
    const size_t count = std::min(_passRewardProgress.size(), data.passRewards.size());
    std::copy_n(data.passRewards.begin(), count, _passRewardProgress.begin());
}

void PassProgress::Activate() { _goal->Activate(); }

void PassProgress::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Contents_Passes_Passes_Id, GetId()), GetPersistentDataNew());
}
