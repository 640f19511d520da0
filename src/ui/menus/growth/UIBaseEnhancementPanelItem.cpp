/*
 * Extends the growth row with a button for the next step. At the highest level of a step that has
 * a lock, this button replaces the one for levelling up; it can be pressed once the lock is ready
 * to open, and until then it names what is required.
 */
#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"

#include "progression/growth/Enhancement.h"

Enhancement& UIBaseEnhancementPanelItem::GetEnhancement() const { return dynamic_cast<Enhancement&>(GetThing()); }
// Below the highest level the lock is withheld, even if there is one, so the row behaves like any
// other.
ILock* UIBaseEnhancementPanelItem::GetStepUpLock() const { return GetEnhancement().IsMaxLevel() ? GetEnhancement().GetStepUpLock() : nullptr; }

void UIBaseEnhancementPanelItem::Listen(Subscriptions& on) {
    UIGrowthPanelItem::Listen(on);
    on += _stepUpBtn->GetButton().OnClickedEvent.Add([this] { HandleStepUpBtnClicked(); });
    // The battle goes on, and may open it.
    if (ILock* lock = GetStepUpLock()) on += lock->OnUnlockedEvent.Add([this] { UpdateUI(); });
}

void UIBaseEnhancementPanelItem::UpdateUI() {
    UIGrowthPanelItem::UpdateUI();
    ILock* lock = GetStepUpLock();
    _stepUpBtn->GetObject().SetActive(lock);
    // Exactly one of the two buttons is shown, depending on the lock.
    GetLevelUpBtn().GetObject().SetActive(!lock);
    if (!lock) return;
    _stepUpBtn->SetUsable(lock->IsUnlockable());
    if (lock->IsUnlockable()) return _stepUpBtn->GetTxt()->SetText("Unlock", true);
    UITextArgs text = lock->GetUnlockShortText();
    // Fills the text's own gap with a line break, so that it wraps on the button.
    text.ParameterValues["Space"] = "<br>";
    _stepUpBtn->GetTxt()->SetText(text);
}

void UIBaseEnhancementPanelItem::HandleStepUpBtnClicked() {
    // A refused step leaves the row as it was, without the level-up effect.
    if (!GetEnhancement().StepUp()) return;
    Refresh();
    ShowLevelUp();
}
