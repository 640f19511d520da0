/*
 * Declares a list row that is told its sub-step through Setup and looks up the rest in the panel
 * around it.
 */
#pragma once

#include "content/pass/PassSettings.h"
#include "ui/menus/pass/UIPassReward.h"

/// One sub-step of a pass: its goal, and the rewards on both sides of it.
class UIPassContent_PanelSlot final : public UIView {
public:
    void Setup(int32_t subStep);
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    // Until Setup has given it a sub-step of 0 or more, the slot counts as empty.
    bool IsEmpty() const override { return _subStep < 0; }

private:
    void Receive(EPassRewardType type) const;
    void ShowReward(UIPassReward& uiReward, EPassRewardType type, bool isReceived, bool isLocked) const;

    UIPart<UITextController> _goalTxt{this, "Goal/Text"};
    UIPart<SceneObject> _activatedGoal{this, "Goal/Reached"};
    UIPart<SceneObject> _activatedLine{this, "Line/Reached"};
    UIPart<UIPassReward> _normalReward{this, "Normal"};
    UIPart<UIPassReward> _premiumReward{this, "Premium"};
    // Counts from 0 within the current step.
    int32_t _subStep = -1;
};
