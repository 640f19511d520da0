#pragma once

#include "ui/menus/runes/UIRunePanel.h"

/// How many of a rune become better ones, and what is left of it then.
class UIRuneSynthesize final : public UIDetail<InventoryItem> {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    int64_t GetMost() const;
    void Choose(int64_t amount);
    void Synthesize();

    UIPart<UIRunePanelSlot> _prevRune{this, "Contents/Body/Runes/From"};
    UIPart<UIRunePanelSlot> _nextRune{this, "Contents/Body/Runes/To"};
    UIPart<UITextController> _amountTxt{this, "Contents/Body/Amount"};
    UIPart<UIButtonController> _decBtn{this, "Contents/Body/Choice/Less"};
    UIPart<UIButtonController> _incBtn{this, "Contents/Body/Choice/More"};
    UIPart<UIButtonController> _minBtn{this, "Contents/Body/Choice/None"};
    UIPart<UIButtonController> _maxBtn{this, "Contents/Body/Choice/All"};
    UIPart<UIButtonController> _synthesizeBtn{this, "Contents/Body/Synthesize"};
    /// Of those that come of it.
    int64_t _synthesizeAmount = 0;
};
