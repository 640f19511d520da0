/*
 * Lets the player choose how many better runes to make of one rune, and previews both amounts
 * before anything is spent. _synthesizeAmount counts the results, not the runes used up. The
 * buttons change it through Choose, and UpdateUI then sets the number, both previews and the
 * button that carries it out.
 */
#include "ui/menus/runes/UIRuneSynthesize.h"

#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/items/ItemProcessorClient.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"

#include <algorithm>

void UIRuneSynthesize::OnPopupOpen(const UIPopupArgs& args) {
    _synthesizeAmount = 0;
    UIDetail::OnPopupOpen(args);
}

void UIRuneSynthesize::Listen(Subscriptions& on) {
    InventoryItem& rune = GetThing();
    InventoryItem& output = *rune.GetUser().GetInventory().GetInventoryItemById(rune.GetSynthesisOutputId());
    // They listen first: what they show of the amounts is only right without a choice.
    _prevRune->Setup(&rune);
    _nextRune->Setup(&output);
    for (InventoryItem* each : {&rune, &output}) on += each->OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
    on += _decBtn->GetButton().OnClickedEvent.Add([this] { Choose(_synthesizeAmount - 1); });
    on += _incBtn->GetButton().OnClickedEvent.Add([this] { Choose(_synthesizeAmount + 1); });
    on += _minBtn->GetButton().OnClickedEvent.Add([this] { Choose(0); });
    on += _maxBtn->GetButton().OnClickedEvent.Add([this] { Choose(GetMost()); });
    on += _synthesizeBtn->GetButton().OnClickedEvent.Add([this] { Synthesize(); });
}

// The division drops the rest: if SynthesisAmount were 5, 23 runes would give 4.
int64_t UIRuneSynthesize::GetMost() const { return GetThing().GetAmount() / Item::SynthesisAmount; }

void UIRuneSynthesize::Choose(int64_t amount) {
    _synthesizeAmount = std::clamp<int64_t>(amount, 0, GetMost());
    UpdateUI();
}

void UIRuneSynthesize::UpdateUI() {
    // The runes may have become fewer since the choice. It then falls back to 0, so the preview of
    // what is left can't go below zero.
    if (_synthesizeAmount > GetMost()) _synthesizeAmount = 0;
    _amountTxt->SetText(FlexibleNumber::ToStringFrom(_synthesizeAmount), false);
    _prevRune->ShowAmount(GetThing().GetAmount() - _synthesizeAmount * Item::SynthesisAmount);
    _nextRune->ShowAmount(SaturatingAdd(_nextRune->GetThing().GetAmount(), _synthesizeAmount));
    _synthesizeBtn->SetUsable(_synthesizeAmount > 0);
}

void UIRuneSynthesize::Synthesize() {
    // If the check fails, the choice stays as it was and nothing flashes.
    if (!GameUi::Get().Check(ItemProcessorClient::ProcessSynthesis(GetThing().GetUser().GetInventory(), &GetThing(), _synthesizeAmount))) return;
    for (const UIRunePanelSlot* rune : {&*_prevRune, &*_nextRune}) UIGame::FlashPopup(rune->GetObject());
    Choose(0);
}
