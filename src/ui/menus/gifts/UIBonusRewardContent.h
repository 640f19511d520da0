#pragma once

#include "progression/rewards/Rewards.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIReward_PanelSlot.h"

/// What a surprise on the field holds, drawn anew each time it is opened.
class UIBonusRewardContent final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    /// However it closes, the player gets what it showed.
    void OnPopupClosed() override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIRows<UIReward_PanelSlot> _slots{this, "Contents/Body/Thing/Cells", "cell"};
    UIPart<UIButtonController> _receiveBtn{this, "Contents/Body/Buttons/Receive"};
    Rewards _rewards;
};
