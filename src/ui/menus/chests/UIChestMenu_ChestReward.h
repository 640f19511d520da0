#pragma once

#include "progression/rewards/Chest.h"
#include "ui/panels/UIWidgets.h"

/// What each level of a chest brings, and the button that takes it.
class UIChestMenu_ChestReward final : public UIDetail<Chest> {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// The first level whose reward waits, or the last one reached.
    static int32_t FindWaiting(const Chest& chest);
    void Show(int32_t level);
    void Receive();

    UIPart<UITextController> _levelTxt{this, "Contents/Body/Pager/Level"};
    UIPart<UIButtonController> _prevBtn{this, "Contents/Body/Pager/Previous"};
    UIPart<UIButtonController> _nextBtn{this, "Contents/Body/Pager/Next"};
    UIPart<Image> _rewardFrameImg{this, "Contents/Body/Stage/Reward"};
    UIPart<Image> _rewardIconImg{this, "Contents/Body/Stage/Reward/Icon"};
    UIPart<UITextController> _rewardNameTxt{this, "Contents/Body/Stage/Reward/Amount"};
    UIPart<SceneObject> _received{this, "Contents/Body/Stage/Reward/Received"};
    UIPart<UIButtonController> _receiveBtn{this, "Contents/Body/Receive"};
    /// The first level brings nothing.
    int32_t _targetLevel = 1;
};
