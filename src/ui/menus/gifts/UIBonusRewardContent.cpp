/*
 * Draws the bonus rewards when the popup opens, shows them, and pays those same ones when it
 * closes. The button merely closes the popup, so there is a single path to the payment.
 */
#include "ui/menus/gifts/UIBonusRewardContent.h"

#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"
#include "ui/popups/UIPopup.h"

void UIBonusRewardContent::OnPopupOpen(const UIPopupArgs& args) {
    // Drawn before the base opens the popup, so that a redraw from there finds them.
    _rewards = ContentManager::Find<BonusRewardContent>()->GetRewards(*args.User);
    UIPopupView::OnPopupOpen(args);
}

void UIBonusRewardContent::Listen(Subscriptions& on) {
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] { UIPopup::Of(GetObject()).Close(); });
}

void UIBonusRewardContent::UpdateUI() {
    _slots.Show(_rewards.GetShownRewards(), [](UIReward_PanelSlot& slot, const auto& reward) {
        slot.Setup(reward, true);
        slot.UpdateUI();
    });
}

void UIBonusRewardContent::OnPopupClosed() {
    UIPopupView::OnPopupClosed();
    // Taken out of the field before paying, so that another close without a new opening has
    // nothing left to give.
    const Rewards rewards = std::exchange(_rewards, {});
    const bool isPaid = UserClient::IsLocalActive() && ContentManager::Find<BonusRewardContent>()->RewardTo(*UserClient::GetLocal(), rewards);
    if (isPaid) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
}
