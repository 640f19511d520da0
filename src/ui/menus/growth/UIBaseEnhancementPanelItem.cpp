#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"

#include "progression/growth/Enhancement.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

void UIBaseEnhancementPanelItem::Fields(FieldVisitor& fields) {
    UIGrowthPanelItem::Fields(fields);
    fields("stepUpBtn", _stepUpBtn);
}

void UIBaseEnhancementPanelItem::OnEnable() {
    UIGrowthPanelItem::OnEnable();
    if (_stepUpBtn) _clicked = _stepUpBtn->GetButton().OnClickedEvent.Add([this] { HandleStepUpBtnClicked(); });
}

void UIBaseEnhancementPanelItem::OnDisable() {
    UIGrowthPanelItem::OnDisable();
    _clicked.Reset();
    _stepUnlocked.Reset();
}

Enhancement* UIBaseEnhancementPanelItem::GetEnhancement() const { return dynamic_cast<Enhancement*>(GetLine()); }

void UIBaseEnhancementPanelItem::UpdateUI() {
    UIGrowthPanelItem::UpdateUI();
    if (!GetEnhancement() || !_stepUpBtn) return;
    const bool isStepUpShown = UpdateStepUpBtn();
    _stepUpBtn->GetObject().SetActive(isStepUpShown);
    GetLevelUpBtn().GetObject().SetActive(!isStepUpShown);
}

bool UIBaseEnhancementPanelItem::UpdateStepUpBtn() {
    Enhancement& enhancement = *GetEnhancement();
    ILock* lock = enhancement.IsMaxLevel() ? enhancement.GetStepUpLock() : nullptr;
    if (!lock) return false;
    if (lock->IsUnlockable()) {
        _stepUpBtn->Enable();
        _stepUpBtn->GetTxt()->SetText("Unlock", true);
    } else {
        _stepUpBtn->Disable();
        UITextArgs text = lock->GetUnlockShortText();
        text.ParameterValues["Space"] = "<br>";
        _stepUpBtn->GetTxt()->SetText(text);
        _stepUnlocked = lock->OnUnlockedEvent.Add([this] { UpdateUI(); });
    }
    return true;
}

void UIBaseEnhancementPanelItem::HandleStepUpBtnClicked() {
    if (!GetEnhancement() || !GetEnhancement()->StepUp()) return;
    SetupLevelUpBtn();
    UpdateUI();
    ShowLevelUp();
}
