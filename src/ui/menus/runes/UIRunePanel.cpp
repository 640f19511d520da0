/*
 * Lists the runes as rows and combines those up to a chosen grade in bulk. The rows, the runes for
 * the bulk button and its ready look all come from GetRunesUntil, so they agree on what belongs to
 * a grade. A synthesis goes through ItemProcessorClient, whose event comes back here to renew the
 * look and flash the rows concerned. The slot also serves in the synthesis popup, where it has no
 * page above it.
 */
#include "ui/menus/runes/UIRunePanel.h"

#include "progression/items/CurrencyData.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/runes/UIRuneSynthesize.h"

#include <algorithm>

const UIRunePanel* UIRunePanelSlot::FindPage() const { return GetObject().GetComponentAbove<UIRunePanel>(); }

void UIRunePanelSlot::Listen(Subscriptions& on) {
    // Relies on UpdateUI, which leaves this button unusable wherever FindPage gives null.
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] { UIRuneSynthesize::Open(FindPage()->GetSynthesizePopupSpawn(), GetThing()); });
    on += GetThing().OnAmountChangedEvent.Add([this](ISpend&) { ShowAmount(GetThing().GetAmount()); });
}

void UIRunePanelSlot::UpdateUI() {
    const InventoryItem& rune = GetThing();
    if (FindPage()) GetObject().SetName(rune.GetLocalizedName().str);
    _glowImg->SetTint(ItemManager::GetGradeColor(rune.GetGrade()));
    _frameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(rune.GetGrade()));
    _iconImg->SetPicture(rune.GetIcon());
    _nameTxt->SetText(rune.GetLocalizedName().strKey, true);
    _detailBtn->SetUsable(FindPage() && rune.IsSynthesizable());
    ShowAmount(rune.GetAmount());
}

void UIRunePanelSlot::ShowAmount(int64_t amount) { _amountTxt->SetText(FlexibleNumber::ToStringFrom(amount), false); }

// ---- the page

void UIRunePanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("runes", _runes)("synthesizePopupSpawn", _synthesizePopupSpawn);
}

std::vector<InventoryItem*> UIRunePanel::GetRunesUntil(int32_t grade) const {
    std::vector<InventoryItem*> runes;
    for (const CurrencyData* rune : _runes) {
        if (rune->GetGrade() <= grade) runes.push_back(GetUser()->GetInventory().GetInventoryItemById(rune->GetId()));
    }
    return runes;
}

void UIRunePanel::Listen(Subscriptions& on) {
    on += _synthesizeBulkBtn->GetButton().OnClickedEvent.Add([this] { SynthesizeAll(); });
    for (Toggle* grade : _gradeToggleGroup->GetObject().GetComponentsBelow<Toggle>()) {
        // The new value is ignored, because the group is asked afresh which toggle is on.
        on += grade->OnValueChangedEvent.Add([this](bool) { ShowWhetherAnyCanBeCombined(); });
    }
    on += ItemProcessorClient::OnItemSynthesizedEvent->Add([this](const std::vector<InventoryItem*>& items) {
        ShowWhetherAnyCanBeCombined();
        for (const InventoryItem* item : items) {
            // An item that the page doesn't list has no row, and is passed over.
            if (const UIRunePanelSlot* slot = _rows.Find(*item)) UIGame::FlashPopup(slot->GetObject());
        }
    });
}

void UIRunePanel::UpdateUI() {
    _rows.Show(GetRunesUntil(ItemManager::GetInstance().GetMaxGrade()));
    ShowWhetherAnyCanBeCombined();
}

std::vector<InventoryItem*> UIRunePanel::GetChosenRunes() const {
    const Toggle* highest = _gradeToggleGroup->GetToggleOn();
    // The place among the siblings is the grade, so the toggles must stand in that order: the one
    // at index 2 chooses grades 0 to 2. With none on, the limit is grade 0.
    return GetRunesUntil(highest ? int32_t(highest->GetObject().GetSiblingIndex()) : 0);
}

void UIRunePanel::SynthesizeAll() const { GameUi::Get().Check(ItemProcessorClient::ProcessSynthesis(GetUser()->GetInventory(), GetChosenRunes())); }

void UIRunePanel::ShowWhetherAnyCanBeCombined() {
    // One rune is enough, but it must have the whole SynthesisAmount by itself, since amounts of
    // different runes aren't added up.
    _synthesizeBulkLook->SetReady(std::ranges::any_of(GetChosenRunes(), [](const InventoryItem* rune) { return rune->IsSynthesizable() && rune->GetAmount() >= Item::SynthesisAmount; }));
}
