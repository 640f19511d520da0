#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIRows.h"
#include "ui/popups/IUIPopupListener.h"
#include "ui/rewards/UIReward_PanelSlot.h"

struct RankReward;

struct UIWorldMenu_RewardPopupArgs : UIPopupArgs {
    const RankReward* Reward = nullptr;
};

/// What everybody gets once all players together have reached a goal.
class UIWorldMenu_Reward final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

private:
    UIRows<UIReward_PanelSlot> _rewardSlots{this, "Contents/Body/Cells", "cell"};
};
