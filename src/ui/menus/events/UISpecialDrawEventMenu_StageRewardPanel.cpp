/*
 * Lists the event's stage rewards and lets the player collect them singly or together. The panel
 * hands each row its reward and the shared progress, and the row works out from the two whether
 * its stage is reached and already paid. The collect-all button pays through the event itself, and
 * the panel is redrawn only if ShowReceived returns true.
 */
#include "ui/menus/events/UISpecialDrawEventMenu_StageRewardPanel.h"

void UISpecialDrawEventMenu_StageRewardPanel::Listen(Subscriptions& on) {
    on += _receiveAllBtn->GetButton().OnClickedEvent.Add([this] {
        if (ShowReceived(GetSpecialDrawEvent().ProcessStageRewardAll(GetEventProgress()))) UpdateUI();
    });
}

void UISpecialDrawEventMenu_StageRewardPanel::UpdateUI() {
    _receiveAllLook->SetReady(CanReceiveAny(GetSpecialDrawEvent().GetStageRewards()));
    _items.Show(GetSpecialDrawEvent().GetStageRewards(), [this](UISpecialDrawEventMenu_StageRewardPanelItem& item, const auto& reward) { item.Setup(GetEventProgress(), reward); });
}

// ---- one stage

void UISpecialDrawEventMenu_StageRewardPanelItem::Setup(SpecialDrawEventProgress& progress, const SpecialDrawEvent::StageReward& reward) {
    // Only a pointer is kept, so the reward must outlive its use here. It is set before
    // SetProgress because UpdateUI and Process read it.
    _reward = &reward;
    SetProgress(progress);
}

void UISpecialDrawEventMenu_StageRewardPanelItem::UpdateUI() {
    const bool isReached = SpecialDrawEvent::CanReceiveStageReward(GetProgress(), _reward->Stage);
    GetObject().SetName("Stage" + std::to_string(_reward->Stage));
    _desTxt->SetText("Event_StageReward_Des", true, {{"Stage", std::to_string(_reward->Stage)}});
    // A stage is reached or it isn't, so the bar knows only 0 with "0/1" and 1 with "1/1".
    _progressBar->SetValue(isReached ? 1.0f : 0.0f, isReached ? "1/1" : "0/1", false);
    ShowReward(*_reward->RewardItem, _reward->RewardAmount);
    ShowState(isReached, GetProgress().IsStageRewardReceived(GetSpecialDrawEvent().GetStageRewardFlag(_reward->Stage)));
}

std::optional<Rewards> UISpecialDrawEventMenu_StageRewardPanelItem::Process() { return GetSpecialDrawEvent().ProcessStageReward(GetProgress(), *_reward); }
