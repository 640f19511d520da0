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
    on += _buyBtn->OnClicked().Add([this] { ShopServiceClient::GetInstance().BuyProduct(*GetOuter<UIPanel>().GetUser(), GetThing().GetId(), 0, {}); });
    if (GetThing().GetLock()) on += GetThing().GetLock()->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIShopMenu_ProductPanelItem::UpdateUI() {
    const ProductProgress& product = GetThing();
    const ProductData& data = product.GetData();
    ShowWhat();
    const std::string quantity = fmt::format("{}/{}", product.GetBuyableQuantity(), data.quantity);
    _quantityTxt->SetText("Product_" + std::string(EnumName(data.quantityType)), true, {{"Quantity", quantity}});
    _buyBtn->Setup(*GetOuter<UIPanel>().GetUser(), GetArgs().cost);
    _lock->SetLock(product.GetLock());
    _lock->UpdateUI();
    _purchased->SetActive(product.IsUnlocked() && !product.IsBuyable());
    _purchasedTxt->SetKey(product.IsOwned() ? "Shop_Owned" : "Shop_SoldOut");
}

void UIShopMenu_ProductPanelItem::ShowWhat() {
    const ProductData& data = GetThing().GetData();
    // What has no name of its own is simply what it gives, if also with a picture of its own.
    const ProductReward* first = GetArgs().reward.rewards.empty() ? nullptr : &GetArgs().reward.rewards.front();
    const bool isPlain = data.localizedName.strKey.empty() && first;
    _iconImg->SetPicture(data.icon || !first ? data.icon : first->rewardItem->GetIcon());
    _iconImg->GetObject().GetTransform().SetLocalScale(!data.icon && first->rewardItem->IsOverrideIconScale() ? first->rewardItem->GetOverrideIconScale() : Vec3(1.0f));
    const LocalizedString& name = isPlain ? first->rewardItem->GetLocalizedName() : data.localizedName;
    GetObject().SetName(name.str);
    _nameTxt->SetText(name.strKey, true);
    const bool hasAmount = isPlain && !dynamic_cast<const CostumeData*>(first->rewardItem);
    _rewardAmountTxt->SetText(hasAmount ? FlexibleNumber::ToStringFrom(first->rewardAmount) : "", false);
}

void UIShopMenu_PackagePanelItem::UpdateUI() {
    UIShopMenu_ProductPanelItem::UpdateUI();
    _desTxt->SetText(GetThing().GetData().localizedDes.strKey, true);
    // What is no thing to own is shown by the product itself.
    const bool hasThings = GetArgs().reward.rewardType == EProductRewardType::Default;
    _rewardSlots.Show(hasThings ? GetArgs().reward.rewards : std::vector<ProductReward>(), [](UIRewardSlot& slot, const ProductReward& reward) {
        slot.UpdateUI(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*reward.rewardItem), reward.rewardAmount));
    });
}
