#pragma once

#include "engine/ui/Toggle.h"
#include "progression/items/InventoryItem.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"
#include "ui/widgets/UIReadyLook.h"

class CurrencyData;
class UIRunePanel;

/// A rune, and how many of it the player has. In the popup it is only a picture.
class UIRunePanelSlot final : public UIRow<InventoryItem> {
public:
    void UpdateUI() override;
    /// As if he had so many.
    void ShowAmount(int64_t amount);

protected:
    void Listen(Subscriptions& on) override;

private:
    const UIRunePanel* FindPage() const;

    UIPart<UIButtonController> _detailBtn{this, "."};
    UIPart<Image> _glowImg{this, "Glow"};
    UIPart<Image> _frameImg{this, "Slot"};
    UIPart<Image> _iconImg{this, "Slot/Icon"};
    UIPart<UITextController> _amountTxt{this, "Slot/Amount"};
    UIPart<UITextController> _nameTxt{this, "Name"};
};

/// All runes, from which better ones can be made.
class UIRunePanel final : public UIPanel {
public:
    void UpdateUI() override;
    const EntitySpawn& GetSynthesizePopupSpawn() const { return _synthesizePopupSpawn; }
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// Those of this grade and below.
    std::vector<InventoryItem*> GetRunesUntil(int32_t grade) const;
    /// Those that the player has chosen.
    std::vector<InventoryItem*> GetChosenRunes() const;
    void SynthesizeAll() const;
    void ShowWhetherAnyCanBeCombined();

    UIRows<UIRunePanelSlot> _rows{this, "List/Content"};
    /// Its toggle k stands for all runes up to grade k.
    UIPart<ToggleGroup> _gradeToggleGroup{this, "Grades"};
    UIPart<UIButtonController> _synthesizeBulkBtn{this, "Bulk"};
    UIPart<UIReadyLook> _synthesizeBulkLook{this, "Bulk"};
    /// The weakest first.
    std::vector<const CurrencyData*> _runes;
    EntitySpawn _synthesizePopupSpawn;
};
