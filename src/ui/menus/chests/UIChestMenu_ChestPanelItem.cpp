/*
 * Fills one row of the chest list from its product and the chest behind it, and sends the row's
 * clicks on to the shop or to the menu's two popups. An opening redraws the row through the
 * chest's event, while a successful purchase and an unlock go through Refresh.
 */
#include "ui/menus/chests/UIChestMenu_ChestPanelItem.h"

#include "content/shop/ShopServiceClient.h"
#include "framework/LocalizedTextKey.h"
#include "progression/rewards/ChestData.h"
#include "ui/menus/chests/UIChestMenu.h"
#include "ui/panels/UIPanel.h"

void UIChestMenu_ChestPanelItem::ShowLevel(const Chest& chest, UISlicedBar& bar) {
    const LevelSystem& level = chest.GetLevelSystem();
    // The last level is treated apart, as there is no further level whose experience the bar could
    // be measured against.
    if (level.IsLevelMax()) bar.SetValue(1.0f, "", false);
    else bar.SetValue(level.GetExp(), level.GetExpForLevelUp());
}

void UIChestMenu_ChestPanelItem::UpdateUI() {
    GetObject().SetName(GetThing().GetData().localizedName.str);
    _nameTxt->SetText(GetThing().GetData().localizedName.strKey, true);
    _levelTxt->SetText(LocalizedTextKey::ChestLevel_Name, true, {{"Level", std::to_string(GetChest().GetDisplayLevel())}});
    _skyImg->SetPicture(GetChest().GetData().GetSky());
    _chestIconImg->SetPicture(GetChest().GetData().GetSmallIcon());
    ShowLevel(GetChest(), *_levelBar);
    _chestOpenBtns->Setup(*GetOuter<UIPanel>().GetUser(), GetThing());
    _uiRewardNotification->SetNotification(&GetChest().GetRewardNotification());
    _uiRewardNotification->UpdateUI();
    _lock->SetLock(GetThing().GetLock());
    _lock->UpdateUI();
}

void UIChestMenu_ChestPanelItem::Listen(Subscriptions& on) {
    on += GetChest().OnOpenEvent.Add([this](Chest&, int32_t) { UpdateUI(); });
    on += _chestOpenBtns->OnOpenClickedEvent.Add([this](int32_t index) { Buy(index); });
    on += _chestLevelBtn->GetButton().OnClickedEvent.Add([this] { GetOuter<UIChestMenu>().OpenChestDetailPopup(GetChest()); });
    on += _chestRewardBtn->GetButton().OnClickedEvent.Add([this] { GetOuter<UIChestMenu>().OpenChestRewardPopup(GetChest()); });
    // A product without a lock has nothing to subscribe to, so the lock is tested first.
    if (GetThing().GetLock()) on += GetThing().GetLock()->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIChestMenu_ChestPanelItem::Buy(int32_t argIndex) {
    const Ref<UIChestMenu_ChestPanelItem> self = this;
    // The index of the clicked button is also the index of the product's args, so it is passed on
    // unchanged. The answer comes through a callback, and the row is tested there before it is
    // refreshed.
    ShopServiceClient::GetInstance().BuyProduct(*GetOuter<UIPanel>().GetUser(), GetThing().GetId(), argIndex, [self](const BuyResult& result) {
        if (result.IsSuccess() && self) self->Refresh();
    });
}
