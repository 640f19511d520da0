#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIReward_PanelSlot.h"

/// What the hero has earned while the player was away.
class UIOfflineRewardContent final : public UIPopupView {
public:
    void UpdateUI() override;
    /// However it is closed, he gets it. Only when the program ends it waits for the next start.
    void OnPopupClosed() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UITextController> _desTxt{this, "Contents/Body/Message"};
    UIPart<UIButtonController> _receiveBtn{this, "Contents/Body/Receive"};
    UIRows<UIReward_PanelSlot> _slots{this, "Contents/Body/List/Cells", "cell"};
};
