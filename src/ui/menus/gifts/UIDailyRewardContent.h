#pragma once

#include "ui/menus/gifts/UIDailyRewardContent_PanelItem.h"
#include "ui/panels/UIPopupView.h"

/// The presents of the days. Whoever opens it gets that of today.
class UIDailyRewardContent final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Receive();
    Routine TurnRoutine(int32_t day);

    UIRows<UIDailyRewardContent_PanelItem> _items{this, "Contents/Body/Days", "card"};
    /// Both in seconds: until the reward is shown, and before that until its card turns.
    float _receiveDelay = 0.0f;
    float _receiveUIUpdateDelay = 0.0f;
};
