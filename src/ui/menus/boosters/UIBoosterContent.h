#pragma once

#include "ui/menus/boosters/UIBoosterContent_PanelItem.h"
#include "ui/panels/UIPopupView.h"

/// All boosters of the player, and what is left of those that run.
class UIBoosterContent final : public UIPopupView {
public:
    void UpdateUI() override;
    void OnEnable() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    Routine TimerUpdateRoutine();

    UIRows<UIBoosterContent_PanelItem> _items{this, "Contents/Body"};
};
