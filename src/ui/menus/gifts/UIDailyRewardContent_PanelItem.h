#pragma once

#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIReward_PanelSlot.h"

/// The card of one day, with what it brings. Once the player has that, it is dimmed and checked.
class UIDailyRewardContent_PanelItem final : public UIView {
public:
    /// Days are counted from 1.
    void Setup(int32_t day, std::shared_ptr<const IReward> reward, bool isReceived);
    /// He has just got it.
    void Receive();

private:
    UIPart<UITextController> _dayTxt{this, "Day"};
    UIPart<UIReward_PanelSlot> _rewardSlot{this, "Reward"};
    UIPart<SceneObject> _dimmed{this, "Received"};
    UIPart<SceneObject> _burst{this, "Burst"};
};
