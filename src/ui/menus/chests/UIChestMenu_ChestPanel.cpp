/*
 * Lists the chests on sale under this panel's tags and opens the reveal after a purchase. A level
 * gained by one of these chests is remembered in _hasGainedLevel until the next completed purchase
 * hands it on to the popup.
 */
#include "ui/menus/chests/UIChestMenu_ChestPanel.h"

#include "app/ApplicationManager.h"
#include "content/shop/ShopProgress.h"
#include "content/shop/ShopServiceClient.h"
#include "progression/rewards/Rewards.h"
#include "state/UserClient.h"
#include "ui/menus/chests/UIChestMenu.h"

#include <algorithm>

void UIChestMenu_ChestPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("productTags", _productTags);
}

/// Players may still have it; it is no longer sold.
static constexpr uint32_t HiddenProduct = 3725096140;

std::vector<ProductProgress*> UIChestMenu_ChestPanel::FindProducts() const {
    std::vector<ProductProgress*> products = GetUser()->Get<ShopProgress>().GetProductProgressesByType(EProductItemType::Chest);
    std::erase_if(products, [this](const ProductProgress* product) {
        // A product stays only when its tag is listed; with no tags at all the panel is empty.
        return product->GetId() == HiddenProduct || std::ranges::find(_productTags, product->GetData().tag) == _productTags.end();
    });
    return products;
}

void UIChestMenu_ChestPanel::UpdateUI() { _rows.Show(FindProducts()); }

void UIChestMenu_ChestPanel::Listen(Subscriptions& on) {
    for (const ProductProgress* product : FindProducts()) {
        // Only noted here, because the popup that shows it opens with the purchase.
        on += product->GetChest()->GetLevelSystem().OnLevelUpEvent.Add([this] { _hasGainedLevel = true; });
    }
    on += ShopServiceClient::OnBuyCompletedEvent->Add([this](EBuyResult result, const ProductData* product, UserClient& buyer, const Rewards* rewards) {
        // The result is tested first, so after a failure neither the product nor the rewards are
        // touched.
        if (result != EBuyResult::Success || product->productItemType != EProductItemType::Chest) return;
        ProductProgress& bought = *buyer.Get<ShopProgress>().GetProductProgress(product->GetId());
        // Clears the flag as it is read, or the next chest would flash for the same level.
        GetOuter<UIChestMenu>().OpenChestOpenPopup(bought, *rewards, std::exchange(_hasGainedLevel, false));
    });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
}
