/*
 * Declares the list of stage rewards and its row, which adds a name and a bar to the common reward
 * item and supplies its own way to pay.
 */
#pragma once

#include "ui/bars/UISlicedBar.h"
#include "ui/menus/events/UISpecialDrawEventMenu.h"
#include "ui/menus/events/UISpecialDrawEventMenu_RewardItem.h"

/// A stage that pays.
class UISpecialDrawEventMenu_StageRewardPanelItem final : public UISpecialDrawEventMenu_RewardItem {
public:
    void Setup(SpecialDrawEventProgress& progress, const SpecialDrawEvent::StageReward& reward);
    void UpdateUI() override;

private:
    std::optional<Rewards> Process() override;

    UIPart<UITextController> _desTxt{this, "Name"};
    UIPart<UISlicedBar> _progressBar{this, "Bar"};
    // Null until Setup, which must therefore come before UpdateUI or Process. The row doesn't own
    // it.
    const SpecialDrawEvent::StageReward* _reward = nullptr;
};

/// All stages that pay.
class UISpecialDrawEventMenu_StageRewardPanel final : public UISpecialDrawEventMenu_Panel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIRows<UISpecialDrawEventMenu_StageRewardPanelItem> _items{this, "List/Content"};
    UIPart<UIButtonController> _receiveAllBtn{this, "ReceiveAll"};
    // Has the same path as the button: one part takes the clicks, the other shows whether anything
    // can be collected.
    UIPart<UIReadyLook> _receiveAllLook{this, "ReceiveAll"};
};
