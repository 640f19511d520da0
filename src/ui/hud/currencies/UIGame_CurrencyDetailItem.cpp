/*
 * Draws one item as a line and rewrites its amount while enabled. Setup changes just the item and
 * the subscription; UpdateUI shows, fills or hides the line.
 */
#include "ui/hud/currencies/UIGame_CurrencyDetailItem.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "progression/items/InventoryItem.h"
#include "records/values/LocalizedString.h"
#include "ui/texts/UITextController.h"

void UIGame_CurrencyDetailItem::Fields(FieldVisitor& fields) { fields("frameImg", _frameImg)("iconImg", _iconImg)("nameTxt", _nameTxt)("amountTxt", _amountTxt); }

void UIGame_CurrencyDetailItem::Setup(InventoryItem* item) {
    _item = item;
    Follow();
}

void UIGame_CurrencyDetailItem::Follow() {
    _amountChanged.Reset();
    // A line that is hidden doesn't subscribe here; OnEnable calls Follow again once it is shown.
    if (_item && IsRunning()) _amountChanged = _item->OnAmountChangedEvent.Add([this](ISpend&) { _amountTxt->SetText(_item->GetAmountText(), false); });
}

void UIGame_CurrencyDetailItem::UpdateUI() {
    GetObject().SetActive(bool(_item));
    if (!_item) return;
    // Siblings 0, 2 and 4 get the frame and 1 and 3 don't, so it depends on the line's place in
    // the container.
    _frameImg->SetEnabled(GetObject().GetSiblingIndex() % 2 == 0);
    _iconImg->SetPicture(_item->GetIcon());
    _nameTxt->SetText(_item->GetLocalizedName().strKey, true);
    _amountTxt->SetText(_item->GetAmountText(), false);
}
