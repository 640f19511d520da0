/*
 * Gives the goals of the event their common behaviour. A derived class sets the progress, draws
 * through ShowReward and ShowState, and does the taking in Process, which a click on the button
 * calls.
 */
#include "ui/menus/events/UISpecialDrawEventMenu_RewardItem.h"

#include "progression/items/InventoryItemData.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "ui/menus/events/UISpecialDrawEventMenu.h"

void UISpecialDrawEventMenu_RewardItem::SetProgress(SpecialDrawEventProgress& progress) {
    _progress = &progress;
    Refresh();
}

void UISpecialDrawEventMenu_RewardItem::Listen(Subscriptions& on) {
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] {
        // A success redraws the whole page and not just this row; a failure only shows its
        // message.
        if (UISpecialDrawEventMenu_Panel::ShowReceived(Process())) GetOuter<UISpecialDrawEventMenu_Panel>().UpdateUI();
    });
}

void UISpecialDrawEventMenu_RewardItem::ShowReward(const InventoryItemData& item, int64_t amount) {
    _rewardSlot->Setup(RewardManager::NewReward(item, amount), false);
    _rewardSlot->UpdateUI();
}

void UISpecialDrawEventMenu_RewardItem::ShowState(bool canReceive, bool isReceived) {
    _received->SetActive(isReceived);
    // The button gives way to the received mark, so exactly one of the two is active.
    _receiveBtn->GetObject().SetActive(!isReceived);
    _receiveLook->SetReady(canReceive);
}
