/*
 * Draws one shop product as a row: icon, name, amount, purchases left, price, lock and sold sign.
 * What is drawn is read anew from the row's ProductProgress on each UpdateUI, and the user comes
 * from the surrounding panel. The package row draws all this first and then adds a description and
 * a slot for each reward.
 */
#include "ui/menus/shop/UIShopMenu_ProductPanelItem.h"

#include "content/shop/ShopServiceClient.h"
#include "framework/ui/IReward.h"
#include "progression/equipment/CostumeData.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/FlexibleNumber.h"
#include "ui/panels/UIPanel.h"

#include <fmt/format.h>

void UIShopMenu_ProductPanelItem::Listen(Subscriptions& on) {
    // The user is looked up at the click, through the outer panel, as the row itself holds only
    // the product.
    on += _buyBtn->OnClicked().Add([this] { ShopServiceClient::GetInstance().BuyProduct(*GetOuter<UIPanel>().GetUser(), GetThing().GetId(), 0, {}); });
    // A product may have no lock, and then there is nothing to wait for. Otherwise the row redraws
    // itself on unlocking, without the panel's help.
    if (GetThing().GetLock()) on += GetThing().GetLock()->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIShopMenu_ProductPanelItem::UpdateUI() {
    const ProductProgress& product = GetThing();
    const ProductData& data = product.GetData();
    ShowWhat();
    // With 2 of 5 purchases left this reads 2/5. The text key around it is built from the name of
    // the quantity type, so each type in use needs a text under Product_ and that name.
    const std::string quantity = fmt::format("{}/{}", product.GetBuyableQuantity(), data.quantity);
    _quantityTxt->SetText("Product_" + std::string(EnumName(data.quantityType)), true, {{"Quantity", quantity}});
    UserClient& user = *GetOuter<UIPanel>().GetUser();
    _buyBtn->Setup(user, GetArgs().cost);
    _buyBtn->ShowMileage(ShopServiceClient::GetInstance().GetAcquirableMileage(user, product.GetId(), 0));
    _lock->SetLock(product.GetLock());
    _lock->UpdateUI();
    // A product that is still locked does not get the sold sign, whatever IsBuyable says.
    _purchased->SetActive(product.IsUnlocked() && !product.IsBuyable());
    _purchasedTxt->SetKey(product.IsOwned() ? "Shop_Owned" : "Shop_SoldOut");
}

void UIShopMenu_ProductPanelItem::ShowWhat() {
    const ProductData& data = GetThing().GetData();
    const std::vector<ProductReward>& rewards = GetArgs().reward.rewards;
    // The product's own icon goes first; only without one does the first reward lend its picture.
    // With neither, shown stays null and so does the picture.
    const GameEntityData* shown = data.icon || rewards.empty() ? nullptr : rewards.front().rewardItem;
    _iconImg->SetPicture(shown ? shown->GetIcon() : data.icon);
    // Set on each redraw, back to 1 where there is no override, so that a scale from an earlier
    // draw does not linger.
    _iconImg->GetObject().GetTransform().SetLocalScale(shown && shown->IsOverrideIconScale() ? shown->GetOverrideIconScale() : Vec3(1.0f));
    // Null where no single reward stands for the product; the product's own name is used then, and
    // no amount is shown.
    const ProductReward* only = data.FindWhatItIs();
    const LocalizedString& name = only ? only->rewardItem->GetLocalizedName() : data.localizedName;
    GetObject().SetName(name.str);
    _nameTxt->SetText(name.strKey, true);
    const bool hasAmount = only && !dynamic_cast<const CostumeData*>(only->rewardItem);
    _rewardAmountTxt->SetText(hasAmount ? FlexibleNumber::ToStringFrom(only->rewardAmount) : "", false);
}

void UIShopMenu_PackagePanelItem::UpdateUI() {
    UIShopMenu_ProductPanelItem::UpdateUI();
    _desTxt->SetText(GetThing().GetData().localizedDes.strKey, true);
    // What is no thing to own is shown by the product itself.
    const bool hasThings = GetArgs().reward.rewardType == EProductRewardType::Default;
    // Other reward types pass an empty list, so no reward gets a slot. The cast is to a reference,
    // so an item listed here that is no IRewardData throws std::bad_cast.
    _rewardSlots.Show(hasThings ? GetArgs().reward.rewards : std::vector<ProductReward>(), [](UIRewardSlot& slot, const ProductReward& reward) {
        slot.UpdateUI(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*reward.rewardItem), reward.rewardAmount));
    });
}
