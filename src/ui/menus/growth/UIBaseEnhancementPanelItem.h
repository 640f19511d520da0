#pragma once

#include "ui/menus/growth/UIGrowthPanelItem.h"

class Enhancement;
class UIButtonController;

/// The row of an enhancement. Where one of its steps has come to its end, another button leads into the next.
class UIBaseEnhancementPanelItem : public UIGrowthPanelItem {
public:
    /// None while the row is hidden.
    Enhancement* GetEnhancement() const;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// Whether the step-up button takes the place of the other.
    bool UpdateStepUpBtn();
    void HandleStepUpBtnClicked();

    Ref<UIButtonController> _stepUpBtn;
    Subscription _clicked;
    /// The battle goes on, and may open it.
    Subscription _stepUnlocked;
};
