/*
 * Lists the products of an event and sells them. The page hands each row the progress and one
 * product; the row draws price, reward and what is left. Buy leaves the exchange to the event,
 * then shows what came of it and redraws the row.
 */
#include "ui/menus/events/UIEventMenu_ShopPanel.h"

#include "content/events/ShopEvent.h"
#include "framework/ui/GameUi.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"

#include <fmt/format.h>

#include <algorithm>

void UIEventMenu_ShopPanel::UpdateUI() {
    UIEventMenu_Panel::UpdateUI();
    auto& progress = GetProgress<ShopEventProgress>();
    _items.Show(dynamic_cast<const ShopEvent&>(progress.GetEvent()).GetProductAll(), [&](UIEventMenu_ShopPanelItem& item, const EventProduct& product) { item.Setup(progress, product); });
}

// ---- one thing

void UIEventMenu_ShopPanelItem::Setup(ShopEventProgress& progress, const EventProduct& product) {
    _progress = &progress;
    // Only the address is kept, so the product must live as long as the row may draw or buy it.
    _product = &product;
    // The button gets its item and amount before Refresh, so that the redraw works with the new
    // price.
    _buyBtn->SetSpendable(progress.GetUser().GetInventory().GetItemById(product.Cost.Item->GetId()), product.Cost.Amount);
    Refresh();
}

void UIEventMenu_ShopPanelItem::Listen(Subscriptions& on) {
    on += _buyBtn->GetButton().OnClickedEvent.Add([this] { Buy(); });
}

void UIEventMenu_ShopPanelItem::UpdateUI() {
    GetObject().SetName(_product->Reward.Item->GetLocalizedName().str);
    _nameTxt->SetText(_product->Reward.Item->GetLocalizedName().strKey, true);
    _iconImg->SetPicture(_product->Reward.Item->GetIcon());
    // Without an override the scale is set to 1 outright, which also clears the scale of a product
    // shown here before.
    _iconImg->GetTransform().SetLocalScale(_product->Reward.Item->IsOverrideIconScale() ? _product->Reward.Item->GetOverrideIconScale() : Vec3(1.0f));
    _rewardAmountTxt->SetText(FlexibleNumber::ToStringFrom(_product->Reward.Amount), false);
    const bool isUnlimited = ShopEvent::IsQuantityUnlimitable(*_product);
    // Of 5 with 3 purchased, 2 are left and the text reads 2/5. Should more be purchased than the
    // maximum, the result is held at 0.
    const int32_t left = std::max(_product->MaxQuantity - _progress->GetPurchased(_product->Id), 0);
    if (isUnlimited) _quantityTxt->SetText("Event_UnlimitableQuantity", true);
    else _quantityTxt->SetText("Event_Quantity", true, {{"Quantity", fmt::format("{}/{}", left, _product->MaxQuantity)}});
    // An unlimited product can't be sold out, whatever the count above says.
    const bool isSoldOut = !isUnlimited && left == 0;
    _purchasedRt->SetActive(isSoldOut);
    _buyBtn->SetSpendableColorChangeDisabled(isSoldOut);
    _buyBtn->UpdateUI();
}

void UIEventMenu_ShopPanelItem::Buy() {
    Rewards rewards;
    const auto& event = dynamic_cast<const ShopEvent&>(_progress->GetEvent());
    // BuyProduct writes into rewards, which are read only once its result has passed the check.
    // Otherwise the row stays as it was.
    if (!GameUi::Get().Check(event.BuyProduct(*_progress, *_product, rewards))) return;
    GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
    UpdateUI();
}
