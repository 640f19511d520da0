#include "ui/menus/gifts/UIBonusRewardContent.h"

#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "framework/ui/GameUi.h"
#include "ui/popups/UIPopup.h"

void UIBonusRewardContent::OnPopupOpen(const UIPopupArgs& args) {
    _rewards = ContentManager::Find<BonusRewardContent>()->GetRewards(*args.User);
    UIPopupView::OnPopupOpen(args);
}

void UIBonusRewardContent::Listen(Subscriptions& on) {
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] { Receive(); });
}

void UIBonusRewardContent::UpdateUI() {
    _slots.Show(_rewards.GetShownRewards(), [](UIReward_PanelSlot& slot, const auto& reward) {
        slot.Setup(reward, true);
        slot.UpdateUI();
    });
}

void UIBonusRewardContent::Receive() {
    // A second tap while it closes gives nothing more.
    const Rewards rewards = std::exchange(_rewards, {});
    if (ContentManager::Find<BonusRewardContent>()->RewardTo(*GetUser(), rewards)) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
    UIPopup::Of(GetObject()).Close();
}
