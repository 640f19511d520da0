/*
 * Opens the three popups that belong to a chest and keeps the gem display current. The popup for
 * opening gets its arguments filled in here, while the other two are opened by static functions of
 * their own classes.
 */
#include "ui/menus/chests/UIChestMenu.h"

#include "content/shop/ProductProgress.h"
#include "framework/ui/GameUi.h"
#include "ui/menus/chests/UIChestMenu_ChestDetail.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"
#include "ui/menus/chests/UIChestMenu_ChestReward.h"

void UIChestMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("chestOpenPopupSpawn", _chestOpenPopupSpawn)("chestDetailPopupSpawn", _chestDetailPopupSpawn)("chestRewardPopupSpawn", _chestRewardPopupSpawn);
}

void UIChestMenu::UpdateUI() {
    _gems->Setup(*GetUser());
    _gems->UpdateUI();
}

void UIChestMenu::OpenChestOpenPopup(ProductProgress& product, const Rewards& rewards, bool hasGainedLevel) const {
    auto args = std::make_unique<UIChestMenu_ChestOpen_PopupArgs>();
    args->User = GetUser();
    args->Product = &product;
    // A copy, so the popup doesn't depend on how long the caller keeps its rewards.
    args->Rewards = rewards;
    args->HasGainedLevel = hasGainedLevel;
    // The arguments belong to the popup system from here on.
    GameUi::Get().OpenPopup(_chestOpenPopupSpawn, std::move(args));
}

void UIChestMenu::OpenChestDetailPopup(Chest& chest) const { UIChestMenu_ChestDetail::Open(_chestDetailPopupSpawn, chest); }
void UIChestMenu::OpenChestRewardPopup(Chest& chest) const { UIChestMenu_ChestReward::Open(_chestRewardPopupSpawn, chest); }
