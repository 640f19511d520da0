#pragma once

#include "ui/menus/events/UIEventMenu_Panel.h"
#include "ui/menus/gifts/UIDailyRewardContent_PanelItem.h"

/// An event that gives something each day. Whoever comes to this page gets it.
class UIEventMenu_DailyPanel final : public UIEventMenu_Panel {
public:
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    void OnShown() override { Receive(); }

private:
    void Receive();
    Routine TurnRoutine(int32_t day);

    UIRows<UIDailyRewardContent_PanelItem> _items{this, "Days", "card"};
    /// In seconds.
    float _rewardPopupDelay = 0.5f;
};
