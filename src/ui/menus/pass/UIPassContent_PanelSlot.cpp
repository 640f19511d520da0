/*
 * Shows one sub-step of a pass and takes its rewards. The slot keeps only its sub-step and asks
 * the panel around it for user, pass and step, so it must lie inside a UIPassContent_Panel and
 * follows the tab that is active there. Receive doesn't redraw; the panel does so when the pass's
 * notification changes.
 */
#include "ui/menus/pass/UIPassContent_PanelSlot.h"

#include "content/ContentManager.h"
#include "content/pass/PassContent.h"
#include "content/pass/PassGoal.h"
#include "content/pass/PassProgress.h"
#include "progression/rewards/RewardClient.h"
#include "ui/menus/pass/UIPassContent_Panel.h"

void UIPassContent_PanelSlot::Setup(int32_t subStep) {
    _subStep = subStep;
    Refresh();
}

void UIPassContent_PanelSlot::Listen(Subscriptions& on) {
    on += _normalReward->OnClicked().Add([this] { Receive(EPassRewardType::Normal); });
    on += _premiumReward->OnClicked().Add([this] { Receive(EPassRewardType::Premium); });
}

void UIPassContent_PanelSlot::Receive(EPassRewardType type) const {
    const auto& panel = GetOuter<UIPassContent_Panel>();
    Rewards rewards;
    // Opens the reward popup only on success, with what the call has put into rewards.
    if (ContentManager::Find<PassContent>()->ReceivePass(*panel.GetUser(), panel.GetPass().GetId(), type, panel.GetCurrentStep(), _subStep, rewards)) {
        GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
    }
}

void UIPassContent_PanelSlot::UpdateUI() {
    const auto& panel = GetOuter<UIPassContent_Panel>();
    const PassProgress& pass = panel.GetPass();
    const int32_t step = panel.GetCurrentStep();
    _goalTxt->SetText(std::to_string(pass.GetGoal().GetGoal(step, _subStep)), false);
    const bool isReached = pass.GetGoal().IsReachedAt(step, _subStep);
    _activatedGoal->SetActive(isReached);
    _activatedLine->SetActive(isReached);
    ShowReward(*_normalReward, EPassRewardType::Normal, pass.IsNormalRewardReceivedAt(step, _subStep), false);
    // The normal side is never locked; the premium side is locked step by step, until it is
    // premium at this one.
    ShowReward(*_premiumReward, EPassRewardType::Premium, pass.IsPremiumRewardReceivedAt(step, _subStep), !pass.IsPremium(step));
}

void UIPassContent_PanelSlot::ShowReward(UIPassReward& uiReward, EPassRewardType type, bool isReceived, bool isLocked) const {
    const auto& panel = GetOuter<UIPassContent_Panel>();
    const PassProgress& pass = panel.GetPass();
    const Rewards rewards = pass.GetData().GetRewardsAt(type, panel.GetCurrentStep(), _subStep);
    uiReward.GetObject().SetActive(rewards.GetRewardCount() > 0);
    // A side without rewards is hidden by now, and front below needs at least one.
    if (rewards.GetRewardCount() == 0) return;
    const bool isReady = ContentManager::Find<PassContent>()->CanReceivePass(*panel.GetUser(), pass.GetId(), type, panel.GetCurrentStep(), _subStep);
    // Received goes before Ready. What is neither counts as Ahead, even if its goal is reached but
    // the reward can't be taken.
    const auto status = isReceived ? UIPassReward::EStatus::Received : isReady ? UIPassReward::EStatus::Ready : UIPassReward::EStatus::Ahead;
    uiReward.Setup(rewards.GetRewards().front(), status, isLocked);
}
