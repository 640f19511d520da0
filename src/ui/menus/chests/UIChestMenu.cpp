#include "ui/menus/chests/UIChestMenu.h"

#include "content/shop/Shop.h"
#include "framework/ui/GameUi.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "progression/rewards/ChestData.h"
#include "state/UserClient.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"

#include <fmt/format.h>

void UIChestMenu::Fields(FieldVisitor& fields) {
    fields("chestOpenPopupSpawn", _chestOpenPopupSpawn);
}

void UIChestMenu::OpenChestOpenPopup(UserClient& user, ProductProgress& product, const Rewards& rewards, bool hasGainedLevel) {
    auto args = std::make_unique<UIChestMenu_ChestOpen_PopupArgs>();
    args->User = &user;
    args->Product = &product;
    args->Rewards = rewards;
    args->HasGainedLevel = hasGainedLevel;
    GameUi::Get().OpenPopup(_chestOpenPopupSpawn, std::move(args));
}

// ---- the buttons that open a chest

std::vector<UISpendablePointerButtonController*> ChestButtons::Find(SceneObject& container) {
    std::vector<UISpendablePointerButtonController*> buttons;
    for (const auto& child : container.GetChildren()) buttons.push_back(child->GetComponent<UISpendablePointerButtonController>());
    return buttons;
}

void ChestButtons::Show(SceneObject& container, UserClient& user, const ProductProgress& product, int multiplier) {
    const std::vector<ProductArgs>& offers = product.GetData().args;
    const auto buttons = Find(container);
    for (size_t i = 0; i < buttons.size(); ++i) {
        UISpendablePointerButtonController& button = *buttons[i];
        button.GetObject().SetActive(i < offers.size());
        if (i >= offers.size()) continue;
        const ProductCost& cost = offers[i].cost;
        const bool isAd = cost.costType == EProductCostType::RewardedAd;
        const ItemCost price = isAd ? ItemCost() : cost.normalCost.GetItemCost(0);
        button.SetSpendable(price.Item ? user.GetInventory().GetInventoryItemById(price.Item->GetId()) : nullptr, price.Amount * multiplier);
        button.UpdateUI();
        button.GetTxt()->SetText("Chest_Open", true, {{"Count", std::to_string(offers[i].reward.chestOpen * (isAd ? 1 : multiplier))}});
        if (!isAd) continue;
        const AdServiceClient& ads = AdServiceClient::GetInstance();
        const uint32_t ad = cost.rewardedAd.rewardedAdId.GetShortId();
        button.GetSpendableGo()->SetActive(true);
        button.GetNonSpendableGo()->SetActive(false);
        button.GetSpendableAmountTxt()->SetText(fmt::format("({}/{})", std::max(0, ads.GetViewLimit(ad) - ads.GetAdView(user, ad)), ads.GetViewLimit(ad)), false);
    }
}

void ChestButtons::Buy(UserClient& user, const ProductProgress& product, size_t index, int multiplier, std::function<void(bool)> answer) {
    const auto callback = [answer = std::move(answer)](const BuyResult& result) { answer(result.Result == EBuyResult::Success); };
    ShopServiceClient& shop = ShopServiceClient::GetInstance();
    if (multiplier > 1) shop.BuyProduct(user, product.GetData().GetId(), int32_t(index), double(multiplier), callback);
    else shop.BuyProduct(user, product.GetData().GetId(), int32_t(index), callback);
}

void ChestButtons::ShowLevel(Chest& chest, UISlicedBar& bar) {
    LevelSystem& level = chest.GetLevelSystem();
    if (level.IsLevelMax()) bar.SetValue(1.0f, "", false);
    else bar.SetValue(level.GetExp(), level.GetExpForLevelUp());
}

// ---- the page

void UIChestMenu_ChestPanelItem::UpdateUI() {
    Chest& chest = *GetThing().Reward;
    _levelTxt->SetText("ChestLevel_Name", true, {{"Level", std::to_string(chest.GetDisplayLevel())}});
    _chestIconImg->SetPicture(chest.GetData().GetSmallIcon());
    ChestButtons::ShowLevel(chest, *_levelBar);
    ChestButtons::Show(*_chestOpenBtnContainer, *GetOuter<UIChestMenu_ChestPanel>().GetUser(), GetThing(), 1);
}

UISpendablePointerButtonController* UIChestMenu_ChestPanelItem::GetOpenButtonByIndex(size_t index) const { return ChestButtons::Find(*_chestOpenBtnContainer).at(index); }

void UIChestMenu_ChestPanelItem::Listen(Subscriptions& on) {
    on += GetThing().Reward->OnOpenEvent.Add([this](Chest&, int32_t) { UpdateUI(); });
    const auto buttons = ChestButtons::Find(*_chestOpenBtnContainer);
    for (size_t i = 0; i < buttons.size(); ++i) {
        on += buttons[i]->GetButton().OnClickedEvent.Add([this, i] {
            ChestButtons::Buy(*GetOuter<UIChestMenu_ChestPanel>().GetUser(), GetThing(), i, 1, [self = Ref<UIChestMenu_ChestPanelItem>(this)](bool isDone) {
                if (isDone && self) self->Refresh();
            });
        });
    }
}

std::vector<ProductProgress*> UIChestMenu_ChestPanel::FindProducts() const {
    std::vector<ProductProgress*> products;
    for (const ProductData& product : ShopServiceClient::GetInstance().GetProductAll()) {
        ProductProgress* progress = GetUser()->Get<ShopProgress>().GetProductProgress(product.GetId());
        if (progress && progress->Reward) products.push_back(progress);
    }
    return products;
}

void UIChestMenu_ChestPanel::UpdateUI() { _rows.Show(FindProducts()); }

void UIChestMenu_ChestPanel::Listen(Subscriptions& on) {
    for (ProductProgress* product : FindProducts()) on += product->Reward->GetLevelSystem().OnLevelUpEvent.Add([this] { _hasGainedLevel = true; });
    on += ShopServiceClient::OnBuyCompletedEvent->Add([this](EBuyResult, const ProductData* product, UserClient& buyer, const Rewards* rewards) {
        ProductProgress* progress = product && rewards ? buyer.Get<ShopProgress>().GetProductProgress(product->GetId()) : nullptr;
        if (progress && progress->Reward) GetOuter<UIChestMenu>().OpenChestOpenPopup(buyer, *progress, *rewards, std::exchange(_hasGainedLevel, false));
    });
}
