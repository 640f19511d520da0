/*
 * Shows the amount and icon of a currency and keeps the amount current while enabled. Setup and
 * OnEnable both lead to Follow, which builds the subscriptions anew. A change event rewrites just
 * the amount, so a newly set currency needs UpdateUI for its icon.
 */
#include "ui/hud/currencies/UICurrencyStatus.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "framework/ui/GameUi.h"
#include "progression/items/Currency.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UICurrencyStatus::Fields(FieldVisitor& fields) {
    fields("menu", _menu)("currency", _currencyData)("btn", _btn)("iconImg", _iconImg)("amountTxt", _amountTxt);
}

uint32_t UICurrencyStatus::GetCurrencyId() const { return _currencyData ? _currencyData->GetId() : 0; }

std::vector<Ref<UICurrencyStatus>> UICurrencyStatus::FindIn(const SceneObject& container) {
    const std::vector<UICurrencyStatus*> found = container.GetComponentsOfChildren<UICurrencyStatus>();
    return {found.begin(), found.end()};
}

void UICurrencyStatus::OnEnable() {
    // Follow does nothing while this isn't running, so a currency set in the meantime is picked up
    // here.
    Follow();
    UpdateUI();
}

void UICurrencyStatus::Setup(const UserClient& user) {
    // If the inventory has no such item, the currency set before stays; an item that isn't a
    // Currency clears it.
    if (InventoryItem* item = user.GetInventory().GetInventoryItemById(GetCurrencyId())) Setup(dynamic_cast<Currency*>(item));
}

void UICurrencyStatus::Setup(Currency* currency) {
    _currency = currency;
    Follow();
}

void UICurrencyStatus::Follow() {
    // Drops the handler on the former currency and keeps repeated calls from stacking handlers.
    _whileEnabled.Reset();
    if (!IsRunning()) return;
    if (_currency) _whileEnabled += _currency->OnAmountChangedEvent.Add([this](ISpend&) { _amountTxt->SetText(_currency->GetAmountText(), false); });
    if (_btn) _whileEnabled += _btn->GetButton().OnClickedEvent.Add([this] { HandleBtnClicked(); });
}

void UICurrencyStatus::UpdateUI() {
    // Without a currency the picture and text stay, so a cost shown through the other UpdateUI
    // survives this call.
    if (_currency) UpdateUI(_currency->GetAmountText(), _currency->GetIcon());
}

void UICurrencyStatus::UpdateUI(std::string_view costTxt, const Picture* icon) {
    _iconImg->SetPicture(icon);
    _amountTxt->SetText(costTxt, false);
}

void UICurrencyStatus::HandleBtnClicked() const {
    if (!_menu.empty()) GameUi::Get().OpenHomeMenu(_menu);
}
