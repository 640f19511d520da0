#pragma once

#include "ui/menus/growth/UIGrowthPanelItem.h"

class Enhancement;

/// The row of an enhancement. Where one of its steps has come to its end, another button leads into the next.
class UIBaseEnhancementPanelItem final : public UIGrowthPanelItem {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    Enhancement& GetEnhancement() const;
    /// None unless it waits to be opened.
    ILock* GetStepUpLock() const;
    void HandleStepUpBtnClicked();

    UIPart<UIButtonController> _stepUpBtn{this, "StepUp"};
};
