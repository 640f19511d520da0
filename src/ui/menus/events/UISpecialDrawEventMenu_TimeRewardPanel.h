#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "ui/menus/events/UISpecialDrawEventMenu.h"
#include "ui/menus/events/UISpecialDrawEventMenu_RewardItem.h"

/// A day of the event, by which its rewards are chosen.
class UISpecialDrawEventMenu_Day final : public UIView {
public:
    void Setup(int32_t day, bool isOpen, bool isChosen);

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<Toggle> _toggle{this, "."};
    UIPart<UITextController> _dayTxt{this, "Day"};
    UIPart<SceneObject> _dimmed{this, "Dimmed"};
    int32_t _day = 0;
};

/// Some minutes of one day that pay.
class UISpecialDrawEventMenu_TimeRewardPanelItem final : public UISpecialDrawEventMenu_RewardItem {
public:
    void Setup(SpecialDrawEventProgress& progress, const SpecialDrawEvent::TimeReward& reward);
    void UpdateUI() override;

private:
    std::optional<Rewards> Process() override;

    UIPart<UITextController> _timeTxt{this, "Name"};
    UIPart<SceneObject> _achieved{this, "Achieved"};
    const SpecialDrawEvent::TimeReward* _reward = nullptr;
};

/// The days of the event, and what the minutes of the chosen one pay.
class UISpecialDrawEventMenu_TimeRewardPanel final : public UISpecialDrawEventMenu_Panel {
public:
    /// Begins with today.
    void OnEnable() override;
    void UpdateUI() override;
    void ChooseDay(int32_t day);

protected:
    void Listen(Subscriptions& on) override;

private:
    /// The last one that is open.
    int32_t GetToday() const;
    void UpdateTimeRewardUI();
    Routine ScrollRoutine();

    UIPart<ScrollView> _dayScroll{this, "Days"};
    UIRows<UISpecialDrawEventMenu_Day> _dayToggles{this, "Days/Content", "day"};
    UIRows<UISpecialDrawEventMenu_TimeRewardPanelItem> _items{this, "List/Content"};
    UIPart<UITextController> _progressTimeTxt{this, "Minutes"};
    UIPart<UIButtonController> _receiveAllBtn{this, "ReceiveAll"};
    UIPart<UIReadyLook> _receiveAllLook{this, "ReceiveAll"};
    /// 0: today.
    int32_t _chosenDay = 0;
};
