#pragma once

#include "engine/ui/Toggle.h"
#include "progression/items/InventoryItem.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

class CurrencyData;

/// A rune and how many of it the player has.
class UIRunePanelSlot final : public UIRow<InventoryItem> {
public:
    void UpdateUI() override;
    /// As if he had so many.
    void ShowAmount(int64_t amount) { _amountTxt->SetText(std::to_string(amount), false); }

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _detailBtn{this, "."};
    UIPart<Image> _frameImg{this, "Slot"};
    UIPart<Image> _iconImg{this, "Slot/Icon"};
    UIPart<UITextController> _amountTxt{this, "Slot/Amount"};
    UIPart<UITextController> _nameTxt{this, "Name"};
};

/// All runes, from which better ones can be made.
class UIRunePanel final : public UIPanel {
public:
    void UpdateUI() override { _rows.Show(GetRunes(0)); }
    const EntitySpawn& GetSynthesizePopupSpawn() const { return _synthesizePopupSpawn; }
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// Up to this grade; 0: all.
    std::vector<InventoryItem*> GetRunes(int32_t grade) const;

    UIRows<UIRunePanelSlot> _rows{this, "List/Content"};
    UIPart<ToggleGroup> _gradeToggleGroup{this, "Grades"};
    UIPart<UIButtonController> _synthesizeBulkBtn{this, "Bulk"};
    std::vector<const CurrencyData*> _runes;
    EntitySpawn _synthesizePopupSpawn;
};

/// How many of a rune become better ones.
class UIRuneSynthesize final : public UIDetail<InventoryItem> {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    int64_t GetMost() const;
    void Choose(int64_t amount);

    UIPart<UIRunePanelSlot> _prev{this, "Contents/Body/From"};
    UIPart<UIRunePanelSlot> _next{this, "Contents/Body/To"};
    UIPart<UITextController> _amountTxt{this, "Contents/Body/Amount"};
    UIPart<UIButtonController> _decBtn{this, "Contents/Body/Choice/Less"};
    UIPart<UIButtonController> _incBtn{this, "Contents/Body/Choice/More"};
    UIPart<UIButtonController> _minBtn{this, "Contents/Body/Choice/None"};
    UIPart<UIButtonController> _maxBtn{this, "Contents/Body/Choice/All"};
    UIPart<UIButtonController> _synthesizeBtn{this, "Contents/Body/Synthesize"};
    int64_t _synthesizeAmount = 0;
};
