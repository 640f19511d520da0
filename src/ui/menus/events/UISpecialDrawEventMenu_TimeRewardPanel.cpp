/*
 * Shows a toggle for each day of the event and, below, the rewards for the minutes of the chosen
 * day. A toggle that is switched on calls ChooseDay on the panel, which redraws the rewards but
 * not the toggles. The chosen day is the shared state: 0 asks the next UpdateUI to pick today and
 * scroll there, which happens on enabling and at the daily change.
 */
#include "ui/menus/events/UISpecialDrawEventMenu_TimeRewardPanel.h"

#include "app/ApplicationManager.h"
#include "framework/LocalizedTextKey.h"
#include "ui/widgets/ScrollRectExtension.h"

#include <fmt/format.h>

#include <algorithm>

void UISpecialDrawEventMenu_TimeRewardPanel::OnEnable() {
    // Reset before the base runs, so that a redraw started from there already begins with today.
    _chosenDay = 0;
    UISpecialDrawEventMenu_Panel::OnEnable();
}

void UISpecialDrawEventMenu_TimeRewardPanel::Listen(Subscriptions& on) {
    on += _receiveAllBtn->GetButton().OnClickedEvent.Add([this] {
        if (ShowReceived(GetSpecialDrawEvent().ProcessTimeRewardAll(GetEventProgress()))) UpdateUI();
    });
    on += ApplicationManager::RegisterEveryDayTask([this] {
        // Even a day that the player picked himself gives way to the new one.
        _chosenDay = 0;
        UpdateUI();
    });
}

// Stays on the last day once the event's rewards are through: with 7 days, a current day of 9
// gives 7.
int32_t UISpecialDrawEventMenu_TimeRewardPanel::GetToday() const { return std::min(GetEventProgress().GetCurrentTimeRewardDay(), GetSpecialDrawEvent().GetTimeRewardLastDay()); }

void UISpecialDrawEventMenu_TimeRewardPanel::UpdateUI() {
    // Scrolls only when the day is picked here. A redraw after collecting keeps the player's day
    // and leaves the list of days where it was.
    if (_chosenDay == 0) {
        _chosenDay = GetToday();
        StartRoutine(ScrollRoutine());
    }
    std::vector<int32_t> days;
    for (int32_t day = 1; day <= GetSpecialDrawEvent().GetTimeRewardLastDay(); ++day) days.push_back(day);
    // With today at 3, days 1 to 3 can be chosen and the later ones are dimmed.
    _dayToggles.Show(days, [this](UISpecialDrawEventMenu_Day& toggle, int32_t day) { toggle.Setup(day, day <= GetToday(), day == _chosenDay); });
    UpdateTimeRewardUI();
}

void UISpecialDrawEventMenu_TimeRewardPanel::UpdateTimeRewardUI() {
    // Looks at the rewards of the whole event, so it can be ready while the chosen day has nothing
    // to collect.
    _receiveAllLook->SetReady(CanReceiveAny(GetSpecialDrawEvent().GetTimeRewards()));
    if (GetEventProgress().IsOver()) _progressTimeTxt->SetText("Event_MinutesOver", true);
    else _progressTimeTxt->SetText("Event_ConnectionTime", true, {{"Minute", fmt::format("{}", GetEventProgress().GetConnectionMinute())}});
    _items.Show(GetSpecialDrawEvent().GetTimeRewardsAt(_chosenDay), [this](UISpecialDrawEventMenu_TimeRewardPanelItem& item, const auto* reward) { item.Setup(GetEventProgress(), *reward); });
}

void UISpecialDrawEventMenu_TimeRewardPanel::ChooseDay(int32_t day) {
    // The toggle has already changed by itself when it calls this, so only what depends on the day
    // is redrawn.
    _chosenDay = day;
    UpdateTimeRewardUI();
}

Routine UISpecialDrawEventMenu_TimeRewardPanel::ScrollRoutine() {
    // New days have their places only then.
    co_await NextFrame();
    // Days count from 1 and places in the list from 0: day 3 is at place 2. The day is read after
    // the wait, so a choice made meanwhile counts.
    ScrollRectExtension::ScrollContentToVertically(*_dayScroll, static_cast<size_t>(_chosenDay - 1));
}

// ---- a day

void UISpecialDrawEventMenu_Day::Setup(int32_t day, bool isOpen, bool isChosen) {
    _day = day;
    GetObject().SetName("Day" + std::to_string(day));
    _dayTxt->SetText(LocalizedTextKey::DailyReward_Day, true, {{"Day", std::to_string(day)}});
    _dimmed->SetActive(!isOpen);
    _toggle->SetUsable(isOpen);
    // Silently, because the handler in Listen would otherwise call ChooseDay in the middle of the
    // panel's own redraw.
    if (isChosen) _toggle->SetOnSilently(true);
}

void UISpecialDrawEventMenu_Day::Listen(Subscriptions& on) {
    on += _toggle->OnValueChangedEvent.Add([this](bool isOn) {
        // Switching off is ignored, otherwise the day that loses the choice could take it back.
        if (isOn) GetOuter<UISpecialDrawEventMenu_TimeRewardPanel>().ChooseDay(_day);
    });
}

// ---- some minutes of it

void UISpecialDrawEventMenu_TimeRewardPanelItem::Setup(SpecialDrawEventProgress& progress, const SpecialDrawEvent::TimeReward& reward) {
    _reward = &reward;
    SetProgress(progress);
}

void UISpecialDrawEventMenu_TimeRewardPanelItem::UpdateUI() {
    // Day and minutes together make the flag, and the same flag answers both questions below:
    // achieved and received.
    const int64_t flag = GetSpecialDrawEvent().GetTimeRewardFlag(_reward->Day, _reward->TimeMinute);
    const bool isAchieved = GetProgress().IsTimeRewardAchieved(flag);
    const bool isReceived = GetProgress().IsTimeRewardReceived(flag);
    GetObject().SetName(fmt::format("Minute{}", _reward->TimeMinute));
    _timeTxt->SetText(LocalizedTextKey::Time_Minute, true, {{"Minute", fmt::format("{}", _reward->TimeMinute)}});
    _achieved->SetActive(isAchieved);
    ShowReward(*_reward->RewardItem, _reward->RewardAmount);
    ShowState(isAchieved, isReceived);
    // Usable only between the two: not before the minutes are reached, and no longer once the
    // reward is paid.
    _receiveBtn->SetUsable(isAchieved && !isReceived);
}

std::optional<Rewards> UISpecialDrawEventMenu_TimeRewardPanelItem::Process() { return GetSpecialDrawEvent().ProcessTimeReward(GetProgress(), *_reward); }
