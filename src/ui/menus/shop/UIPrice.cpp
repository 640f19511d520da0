/*
 * Turns a ProductCost into the face of a buy button and decides whether it can be tapped. Setup
 * keeps pointers to the user and the costs, and UpdateUI chooses the face by the type of cost.
 * Nothing is paid here: the owner listens to the taps and holds the button while its own work
 * runs.
 */
#include "ui/menus/shop/UIPrice.h"

#include "app/ApplicationManager.h"
#include "content/shop/AdServiceClient.h"
#include "content/shop/ProductCost.h"
#include "content/shop/StoreQuestion.h"
#include "engine/core/Math.h"
#include "engine/ui/Image.h"
#include "framework/GameColors.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"
#include "ui/texts/UITextController.h"

#include <fmt/format.h>

void UIPrice::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("adPicture", _adPicture)("freeButton", _freeButton)("usualButton", _usualButton)("closedButton", _closedButton);
}

void UIPrice::Setup(UserClient& user, const ProductCost& cost, const ProductCost* priorCost, double multiplier) {
    _user = &user;
    _cost = &cost;
    // Only a price in things can come first. Another kind is dropped here, so the code below may
    // read normalCost without asking again.
    _priorCost = priorCost && priorCost->costType == EProductCostType::Normal ? priorCost : nullptr;
    _multiplier = multiplier;
    Refresh();
}

// Without a cost the view counts as empty, so its face is put on by hand here.
void UIPrice::SetupFree() {
    _cost = nullptr;
    Refresh();
    Open();
    ShowText({"Shop_Free", true}, _freeButton);
}

void UIPrice::Open() {
    _btn->Enable();
    _btn->GetTxt()->GetObject().SetActive(true);
}

void UIPrice::ShowMileage(int64_t mileage) {
    _mileage->SetActive(mileage > 0);
    _mileageTxt->SetText("+" + FlexibleNumber::ToStringFrom(mileage), false);
}

void UIPrice::SetHeld(bool isHeld) {
    // Noted even while there is no cost, so that a later UpdateUI still obeys it.
    _isHeld = isHeld;
    if (IsEmpty()) return;
    // Letting go runs through UpdateUI instead of just enabling, because the price itself may keep
    // the button shut, as when no advertisements are left.
    if (isHeld) _btn->Disable();
    else UpdateUI();
}

/// Of so many at once.
static ItemCost GetPrice(const ProductCost& cost, double multiplier) {
    ItemCost price = cost.normalCost.GetItemCost(0);
    // Scaled as a double, then made whole again: 100 at a multiplier of 1.5 gives 150.
    price.Amount = ToInt64(static_cast<double>(price.Amount) * multiplier);
    return price;
}

void UIPrice::Listen(Subscriptions& on) {
    // How long the next advertisements take, until they are there.
    if (_cost->costType == EProductCostType::RewardedAd) {
        // The minute moves the countdown on, and the new day ends it.
        on += ApplicationManager::RegisterEveryMinuteTask([this] { UpdateUI(); });
        on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    }
    // The price that is shown follows its own thing.
    if (!_priorCost) return;
    InventoryItem* ticket = _user->GetInventory().GetInventoryItemById(_priorCost->normalCost.item->GetId());
    // A gain or loss of this item can change the answer of CanPayPrior, and then the other price
    // must appear.
    if (ticket) on += ticket->OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
}

void UIPrice::UpdateUI() {
    // The order matters: Open undoes an earlier shutting, ShowPrice may shut the button again, and
    // the hold comes last so that it wins over both.
    Open();
    ShowPrice();
    if (_isHeld) _btn->Disable();
}

void UIPrice::ShowPrice() {
    switch (_cost->costType) {
    case EProductCostType::Normal: return ShowThings(CanPayPrior() ? *_priorCost : *_cost);
    case EProductCostType::RewardedAd: return ShowAd();
    default:
        // Every other type gets its price text from the store. While the store isn't open, the
        // closed picture is used and the button's own text is hidden.
        ShowText(StoreQuestion::GetPriceText(*_cost), StoreQuestion::IsOpen() ? _usualButton : _closedButton);
        _btn->GetTxt()->GetObject().SetActive(StoreQuestion::IsOpen());
    }
}

bool UIPrice::CanPayPrior() const { return _priorCost && _user->GetInventory().CanPay(GetPrice(*_priorCost, _multiplier)); }

void UIPrice::ShowThings(const ProductCost& cost) {
    const ItemCost price = GetPrice(cost, _multiplier);
    _btn->SetSpendable(_user->GetInventory().GetInventoryItemById(price.Item->GetId()), price.Amount);
    _btn->UpdateUI();
}

void UIPrice::ShowAd() {
    const AdServiceClient& ads = AdServiceClient::GetInstance();
    const uint32_t ad = _cost->rewardedAd.GetRewardedAdId();
    const int32_t limit = ads.GetViewLimit(ad);
    // Kept at 0 if more were seen than the limit allows, so 4 views of 3 don't give -1.
    const int32_t left = std::max(0, limit - ads.GetAdView(*_user, ad));
    if (left == 0) {
        ShowText({TimeUtils::ToStringHMFrom(TimeUtils::GetTotalSecondsUntilNextDate()), false}, _freeButton);
        // Must follow ShowText, which hides the clock.
        _clock->SetActive(true);
        return _btn->Disable();
    }
    // Clears the earlier price first. The parts for a spendable are then switched on by hand for
    // the picture and the count: 3 views of 5 show "(2/5)".
    ShowText({}, _freeButton);
    _btn->GetNonSpendableGo()->SetActive(false);
    _btn->GetSpendableGo()->SetActive(true);
    _btn->GetSpendableIconImg()->SetPicture(_adPicture);
    _btn->GetSpendableAmountTxt()->SetText(fmt::format("({}/{})", left, limit), false, GameUtils::Colors::GetColorFromHex(GameUtils::Colors::WhiteColorHex));
}

void UIPrice::ShowText(const UITextArgs& text, const Picture* button) {
    // Takes away the thing and amount of an earlier price, which would otherwise stay beside the
    // text.
    _btn->SetSpendable(nullptr, 0);
    _btn->UpdateUI();
    _btn->GetButton().SetPicture(button);
    _otherTxt->SetText(text);
    _clock->SetActive(false);
}
