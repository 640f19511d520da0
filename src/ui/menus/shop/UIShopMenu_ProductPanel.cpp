/*
 * Lists the shop's products of one type and keeps the list current. A purchase redraws only the
 * row it concerns, while the daily task redraws the whole list through UpdateUI, which asks the
 * virtual FindProducts what to show. The costume panel overrides FindProducts to narrow the same
 * products by its active tab, and redraws when that tab changes.
 */
#include "ui/menus/shop/UIShopMenu_ProductPanel.h"

#include "app/ApplicationManager.h"
#include "content/shop/ShopProgress.h"
#include "content/shop/ShopServiceClient.h"
#include "framework/ui/GameUi.h"
#include "progression/equipment/CostumeData.h"
#include "progression/rewards/Rewards.h"
#include "state/UserClient.h"

void UIShopMenu_ProductPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("productItemType", _productItemType)("showRewardPopupOnBuyCompleted", _showRewardPopupOnBuyCompleted);
}

void UIShopMenu_ProductPanel::Listen(Subscriptions& on) {
    on += ShopServiceClient::OnBuyCompletedEvent->Add([this](EBuyResult result, const ProductData* product, UserClient&, const Rewards* rewards) {
        // The event is shared by all panels, so purchases of other product types are dropped here.
        // The result is tested first, so that product is not read after a failed purchase.
        if (result != EBuyResult::Success || product->productItemType != _productItemType) return;
        const ProductProgress* bought = GetUser()->Get<ShopProgress>().GetProductProgress(product->GetId());
        // Find gives null for a product without a row, such as a costume that belongs to the other
        // tab; the reward popup still opens then.
        if (UIShopMenu_ProductPanelItem* row = _rows.Find(*bought)) row->UpdateUI();
        if (_showRewardPopupOnBuyCompleted) GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
    });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
}

std::vector<ProductProgress*> UIShopMenu_ProductPanel::FindProducts() const { return GetUser()->Get<ShopProgress>().GetProductProgressesByType(_productItemType); }

void UIShopMenu_ProductPanel::UpdateUI() { _rows.Show(FindProducts()); }

// ---- outfits

void UIShopMenu_CostumePanel::Listen(Subscriptions& on) {
    UIShopMenu_ProductPanel::Listen(on);
    // FindProducts derives the costume type from the active index, so one tab has to be active.
    // This comes before the subscription, so the first choice does not itself call the handler
    // below.
    if (!_tabGroup->GetActivatedTab()) _tabGroup->ActivateTab(0, false);
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { UpdateUI(); });
}

std::vector<ProductProgress*> UIShopMenu_CostumePanel::FindProducts() const {
    // They count from 1.
    const auto type = static_cast<ECostumeType>(_tabGroup->GetActivatedIndex() + 1);
    std::vector<ProductProgress*> products = UIShopMenu_ProductPanel::FindProducts();
    // Only the first reward of the first args decides. A product without rewards, or whose first
    // reward is no costume, appears under no tab.
    std::erase_if(products, [type](const ProductProgress* product) {
        const std::vector<ProductReward>& rewards = product->GetData().args.front().reward.rewards;
        const auto* costume = rewards.empty() ? nullptr : dynamic_cast<const CostumeData*>(rewards.front().rewardItem);
        return !costume || costume->GetCostumeType() != type;
    });
    return products;
}
