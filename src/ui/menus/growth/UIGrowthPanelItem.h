#pragma once

#include "ui/panels/UIWidgets.h"

class GrowthLine;

/// One line of growth on its page: what it gives now, and a button to buy more, which may be held down.
class UIGrowthPanelItem : public UIRow<GrowthLine> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    UISpendablePointerButtonController& GetLevelUpBtn() const { return *_levelUpBtn; }
    /// The row flashes.
    void ShowLevelUp();

private:
    void HandleLevelUpBtnClicked();

    UIPart<Image> _iconImg{this, "Slot/Icon"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<UITextController> _maxLevelTxt{this, "MaxLevel"};
    UIPart<UITextController> _valueTxt{this, "Value"};
    UIPart<UISpendablePointerButtonController> _levelUpBtn{this, "LevelUp"};
    UIPart<UILock> _lock{this, "Lock"};
    double _nextFlash = 0.0;
};
