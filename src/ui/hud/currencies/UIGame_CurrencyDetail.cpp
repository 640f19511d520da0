/*
 * Shows one line per item and makes new lines as the list grows. Setup hands out the items and
 * UpdateUI lets each line draw or hide itself, so the two belong together.
 */
#include "ui/hud/currencies/UIGame_CurrencyDetail.h"

#include "engine/assets/Prefab.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "ui/hud/currencies/UIGame_CurrencyDetailItem.h"
#include "ui/widgets/UIButtonController.h"

void UIGame_CurrencyDetail::Fields(FieldVisitor& fields) { fields("overlayBtn", _overlayBtn)("itemPf", _itemPf)("container", _container); }

void UIGame_CurrencyDetail::OnCreate() {
    for (UIGame_CurrencyDetailItem* item : _container->GetComponentsOfChildren<UIGame_CurrencyDetailItem>()) _items.push_back(item);
}

void UIGame_CurrencyDetail::OnEnable() {
    _clicked = _overlayBtn->GetButton().OnClickedEvent.Add([this] { GetObject().SetActive(false); });
}

// Existing lines are used first: with 3 lines and 5 currencies, 2 more are made.
void UIGame_CurrencyDetail::Setup(const std::vector<InventoryItem*>& currencies) {
    while (_items.size() < currencies.size()) _items.push_back(Instantiate(*_itemPf, _container.Get()).GetComponent<UIGame_CurrencyDetailItem>());
    // Surplus lines get null instead of being destroyed, and can be used again by a longer list.
    for (size_t i = 0; i < _items.size(); ++i) _items[i]->Setup(i < currencies.size() ? currencies[i] : nullptr);
    // Set for an empty list too: it tells that Setup has run, not that there are lines.
    _isSetup = true;
}

void UIGame_CurrencyDetail::UpdateUI() {
    for (const Ref<UIGame_CurrencyDetailItem>& item : _items) item->UpdateUI();
}
