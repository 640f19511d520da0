/*
 * Checks, gives and records the rewards of passes, and hands premium purchases to the shop.
 * FindPass looks up the progress, CanReceive decides, and Receive gives the rewards and then marks
 * them as received, which is what CanReceive asks about next time. ReceivePass does this for one
 * sub-step, ReceivePassAll for a run of them. Initialize must come before GetPassAll, which reads
 * the settings it sets.
 */
#include "content/pass/PassContent.h"

#include "content/ContentProgresses.h"
#include "content/pass/PassGoal.h"
#include "content/pass/PassProgresses.h"
#include "framework/LocalizedTextKey.h"
#include "state/UserClient.h"

static PassProgress* FindPass(const UserClient& user, uint32_t passId) { return user.GetContentProgresses().Get<PassProgresses>().GetPass(passId); }

void PassContent::Initialize(const ContentSettings& settings) {
    // The reference cast throws std::bad_cast for settings of another type, before this object is
    // handed to IPassUpgrade.
    _settings = &dynamic_cast<const PassSettings&>(settings);
    IPassUpgrade::Use(this);
}

// ---- rewards

static bool CanReceive(const PassProgress& pass, EPassRewardType type, int32_t step, int32_t subStep) {
    if (!pass.IsValidStep(step, subStep) || !pass.GetGoal().IsReachedAt(step, subStep)) return false;
    switch (type) {
    case EPassRewardType::Normal: return !pass.IsNormalRewardReceivedAt(step, subStep);
    case EPassRewardType::Premium: return pass.IsPremium(step) && !pass.IsPremiumRewardReceivedAt(step, subStep);
    default: return false;
    }
}

/// Gives them; whoever asks has made sure that they can be taken.
static Rewards Receive(PassProgress& pass, EPassRewardType type, int32_t step, int32_t subStep) {
    const Rewards rewards = pass.GetData().GetRewardsAt(type, step, subStep);
    rewards.RewardTo(pass.GetUser());
    // Anything but Normal is booked as premium here, which relies on CanReceive having turned away
    // other types.
    if (type == EPassRewardType::Normal) pass.OnNormalRewardReceived(step, subStep);
    else pass.OnPremiumRewardReceived(step, subStep);
    return rewards;
}

bool PassContent::CanReceivePass(UserClient& user, uint32_t passId, EPassRewardType type, int32_t step, int32_t subStep) const {
    const PassProgress* pass = FindPass(user, passId);
    return pass && CanReceive(*pass, type, step, subStep);
}

TryResult PassContent::ReceivePass(UserClient& user, uint32_t passId, EPassRewardType type, int32_t step, int32_t subStep, Rewards& rewards) const {
    PassProgress* pass = FindPass(user, passId);
    if (!pass || !pass->IsValidStep(step, subStep)) return TryResult::Refused(LocalizedTextKey::Pass_CanNOTReceive);
    // Asked before CanReceive, which would refuse too but with the general message; so the player
    // learns that premium is missing even if the goal isn't reached.
    if (type == EPassRewardType::Premium && !pass->IsPremium(step)) return TryResult::Refused(LocalizedTextKey::Pass_RequiredPremium);
    if (!CanReceive(*pass, type, step, subStep)) return TryResult::Refused(LocalizedTextKey::Pass_CanNOTReceive);
    rewards = Receive(*pass, type, step, subStep);
    return TryResult::Done();
}

TryResult PassContent::ReceivePassAll(UserClient& user, uint32_t passId, Rewards& rewards) const {
    rewards = {};
    PassProgress* pass = FindPass(user, passId);
    const int32_t subSteps = pass ? pass->GetData().subStepPerStep : 0;
    const int32_t all = pass ? pass->GetData().maxStep * subSteps : 0;
    // i counts sub-steps through all steps: with 3 per step, 7 is step 2, sub-step 1. The run ends
    // at the first unreached one. A missing pass makes all 0, which keeps the loop from using the
    // null pointer or dividing by 0.
    for (int32_t i = 0; i < all && pass->GetGoal().IsReachedAt(i / subSteps, i % subSteps); ++i) {
        for (const EPassRewardType type : {EPassRewardType::Normal, EPassRewardType::Premium}) {
            if (CanReceive(*pass, type, i / subSteps, i % subSteps)) rewards.MergeRewards(Receive(*pass, type, i / subSteps, i % subSteps));
        }
    }
    return {rewards.GetRewardCount() > 0, {LocalizedTextKey::Pass_CanNOTReceive, true}};
}

// ---- the premium side

void PassContent::BuyPremiumPass(UserClient& user, uint32_t passId, int32_t step, BuyCallback callback) const {
    const PassProgress* pass = FindPass(user, passId);
    // An unknown pass becomes product 0 instead of an early return, so the callback is handed over
    // in either case.
    ShopServiceClient::GetInstance().BuyProduct(user, pass ? pass->GetData().GetPremiumPassProductId(step) : 0, 0, std::move(callback));
}

void PassContent::UpgradePassToPremium(UserClient& user, uint32_t passId, int32_t step) {
    if (PassProgress* pass = FindPass(user, passId)) pass->UpgradeToPremium(step);
}
