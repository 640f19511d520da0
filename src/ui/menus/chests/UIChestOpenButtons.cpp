/*
 * Shows a product's offers as price buttons and tells which one was clicked. Setup keeps the user,
 * the product and the multiplier, then refreshes. The buttons are looked up among the children
 * each time, and their order alone ties a button to its offer.
 */
#include "ui/menus/chests/UIChestOpenButtons.h"

#include "content/shop/ProductProgress.h"
#include "ui/menus/shop/UIPrice.h"
#include "ui/texts/UITextController.h"

void UIChestOpenButtons::Setup(UserClient& user, ProductProgress& product, int32_t multiplier) {
    _user = &user;
    _product = &product;
    _multiplier = multiplier;
    Refresh();
}

std::vector<UIPrice*> UIChestOpenButtons::FindPrices() const { return GetObject().GetComponentsOfChildren<UIPrice>(); }

Button& UIChestOpenButtons::GetButton(size_t index) const { return FindPrices().at(index)->GetBtn().GetButton(); }

void UIChestOpenButtons::Listen(Subscriptions& on) {
    int32_t index = 0;
    // Each handler copies its own number as it is made: the first gets 0, the second 1.
    for (const UIPrice* price : FindPrices()) on += price->OnClicked().Add([this, clicked = index++] { OnOpenClickedEvent(clicked); });
}

void UIChestOpenButtons::UpdateUI() {
    const std::vector<ProductArgs>& offers = _product->GetData().args;
    const std::vector<UIPrice*> prices = FindPrices();
    for (size_t i = 0; i < prices.size(); ++i) {
        // With three buttons and two offers the third button is hidden, and the loop leaves it
        // before reading an offer that isn't there.
        prices[i]->GetObject().SetActive(i < offers.size());
        if (i >= offers.size()) continue;
        // An advertisement is seen once, however many are wanted.
        const int32_t multiplier = offers[i].cost.costType == EProductCostType::Normal ? _multiplier : 1;
        prices[i]->Setup(*_user, offers[i].cost, &offers[i].priorCost, multiplier);
        // An offer of 10 openings with a multiplier of 3 reads 30 at a normal cost, and 10 at any
        // other.
        prices[i]->GetBtn().GetTxt()->SetText("Chest_Open", true, {{"Count", std::to_string(offers[i].reward.chestOpen * multiplier)}});
    }
}
