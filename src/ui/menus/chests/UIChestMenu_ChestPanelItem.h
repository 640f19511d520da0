#pragma once

#include "content/shop/ProductProgress.h"
#include "progression/rewards/Chest.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/menus/chests/UIChestOpenButtons.h"
#include "ui/panels/UIWidgets.h"

/// One chest, with its level, what that brings, and the buttons that open it.
class UIChestMenu_ChestPanelItem final : public UIRow<ProductProgress> {
public:
    void UpdateUI() override;

    const Button& GetOpenButtonByIndex(size_t index) const { return _chestOpenBtns->GetButton(index); }

    /// How far it is on its way to the next level; full after the last.
    static void ShowLevel(const Chest& chest, UISlicedBar& bar);

protected:
    void Listen(Subscriptions& on) override;

private:
    Chest& GetChest() const { return *GetThing().GetChest(); }
    void Buy(int32_t argIndex);

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<Image> _skyImg{this, "Scene/View/Stage/Night"};
    UIPart<Image> _chestIconImg{this, "Scene/View/Stage/Icon"};
    UIPart<UISlicedBar> _levelBar{this, "Bar"};
    UIPart<UIButtonController> _chestLevelBtn{this, "Details"};
    UIPart<UIButtonController> _chestRewardBtn{this, "Rewards"};
    UIPart<UINotification> _uiRewardNotification{this, "Rewards/RedDot"};
    UIPart<UIChestOpenButtons> _chestOpenBtns{this, "Open"};
    UIPart<UILock> _lock{this, "Lock"};
};
