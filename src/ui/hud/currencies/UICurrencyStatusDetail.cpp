/*
 * Spreads a list of costs over the status places found at creation, and offers a button that opens
 * a tab of a home menu. Setup assigns the currencies but only remembers isWayShown; UpdateUI then
 * draws the amounts and decides on the button, so it has to follow Setup.
 */
#include "ui/hud/currencies/UICurrencyStatusDetail.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/IMenu.h"
#include "progression/items/Currency.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItemData.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

void UICurrencyStatusDetail::Fields(FieldVisitor& fields) {
    fields("menu", _menu)("tab", _tab);
    fields("currencyStatusContainer", _currencyStatusContainer)("synthesizeBtn", _synthesizeBtn);
}

void UICurrencyStatusDetail::OnCreate() { _currencyStatusList = UICurrencyStatus::FindIn(*_currencyStatusContainer); }

void UICurrencyStatusDetail::OnEnable() {
    _clicked = _synthesizeBtn->GetButton().OnClickedEvent.Add([this] {
        if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->OpenHomeMenuTab(_menu, _tab);
    });
}

void UICurrencyStatusDetail::Setup(const UserClient& user, const std::vector<const InventoryItemData*>& costs, bool isWayShown) {
    _isWayShown = isWayShown;
    for (size_t i = 0; i < _currencyStatusList.size(); ++i) {
        // With 2 costs and 3 places the third gets null and is hidden. So is a cost that isn't
        // found as a Currency; later costs don't move up into its place.
        auto* currency = i < costs.size() ? dynamic_cast<Currency*>(user.GetInventory().GetItemById(costs[i]->GetId())) : nullptr;
        _currencyStatusList[i]->Setup(currency);
        // Comes after Setup, so that a place being turned on already has its new currency when its
        // OnEnable draws it.
        _currencyStatusList[i]->GetObject().SetActive(currency);
    }
}

void UICurrencyStatusDetail::UpdateUI() {
    for (const Ref<UICurrencyStatus>& status : _currencyStatusList) status->UpdateUI();
    IMenuCollection* menus = IMenuCollection::Get();
    const IMenu* tab = menus ? menus->FindMenu(_tab) : nullptr;
    // A tab that can't be found counts as open; a locked one that is found hides the button.
    _synthesizeBtn->GetObject().SetActive(_isWayShown && (!tab || tab->IsUnlocked()));
}
