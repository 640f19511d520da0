#include "ui/menus/runes/UIRunePanel.h"

#include "progression/items/CurrencyData.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"

#include <algorithm>

void UIRunePanelSlot::Listen(Subscriptions& on) {
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] { UIRuneSynthesize::Open(GetOuter<UIRunePanel>().GetSynthesizePopupSpawn(), GetThing()); });
    on += GetThing().OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
}

void UIRunePanelSlot::UpdateUI() {
    const InventoryItem& rune = GetThing();
    _frameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(rune.GetGrade()));
    _iconImg->SetPicture(rune.GetIcon());
    _nameTxt->SetText(rune.GetLocalizedName().strKey, true);
    _detailBtn->SetUsable(rune.IsSynthesizable());
    ShowAmount(rune.GetAmount());
}

void UIRunePanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("runes", _runes)("synthesizePopupSpawn", _synthesizePopupSpawn);
}

std::vector<InventoryItem*> UIRunePanel::GetRunes(int32_t grade) const {
    std::vector<InventoryItem*> runes;
    for (const CurrencyData* rune : _runes) {
        if (grade == 0 || rune->GetGrade() < grade) runes.push_back(GetUser()->GetInventory().GetInventoryItemById(rune->GetId()));
    }
    return runes;
}

void UIRunePanel::Listen(Subscriptions& on) {
    on += _synthesizeBulkBtn->GetButton().OnClickedEvent.Add([this] {
        const int32_t grade = int32_t(_gradeToggleGroup->GetToggleOn()->GetObject().GetSiblingIndex());
        GameUi::Get().Check(ItemProcessorClient::ProcessSynthesis(GetUser()->GetInventory(), GetRunes(grade + 1)));
    });
}

void UIRuneSynthesize::OnPopupOpen(const UIPopupArgs& args) {
    _synthesizeAmount = 0;
    UIDetail::OnPopupOpen(args);
}

int64_t UIRuneSynthesize::GetMost() const { return GetThing().GetAmount() / Item::SynthesisAmount; }

void UIRuneSynthesize::Choose(int64_t amount) {
    _synthesizeAmount = std::clamp<int64_t>(amount, 0, GetMost());
    UpdateUI();
}

void UIRuneSynthesize::Listen(Subscriptions& on) {
    InventoryItem& rune = GetThing();
    _prev->Setup(&rune);
    _next->Setup(rune.GetUser().GetInventory().GetInventoryItemById(rune.GetSynthesisOutputId()));
    on += _decBtn->GetButton().OnClickedEvent.Add([this] { Choose(_synthesizeAmount - 1); });
    on += _incBtn->GetButton().OnClickedEvent.Add([this] { Choose(_synthesizeAmount + 1); });
    on += _minBtn->GetButton().OnClickedEvent.Add([this] { Choose(0); });
    on += _maxBtn->GetButton().OnClickedEvent.Add([this] { Choose(GetMost()); });
    on += _synthesizeBtn->GetButton().OnClickedEvent.Add([this] {
        if (!GameUi::Get().Check(ItemProcessorClient::ProcessSynthesis(GetThing().GetUser().GetInventory(), &GetThing(), _synthesizeAmount))) return;
        UIGame::FlashPopup(_next->GetObject());
        Choose(0);
    });
    on += rune.OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
}

void UIRuneSynthesize::UpdateUI() {
    if (_synthesizeAmount > GetMost()) _synthesizeAmount = 0;
    _amountTxt->SetText(std::to_string(_synthesizeAmount), false);
    _prev->ShowAmount(GetThing().GetAmount() - _synthesizeAmount * Item::SynthesisAmount);
    _next->ShowAmount(_next->GetThing().GetAmount() + _synthesizeAmount);
    _synthesizeBtn->SetUsable(_synthesizeAmount > 0);
}
