/*
 * Draws the days of an event as cards and gives the due reward when the page is shown or a new day
 * begins. The reward is taken at once, while the card and the reward popup follow after the same
 * delay.
 */
#include "ui/menus/events/UIEventMenu_DailyPanel.h"

#include "app/ApplicationManager.h"
#include "content/events/DailyEvent.h"
#include "framework/ui/GameUi.h"

void UIEventMenu_DailyPanel::Fields(FieldVisitor& fields) {
    UIEventMenu_Panel::Fields(fields);
    fields("rewardPopupDelay", _rewardPopupDelay);
}

void UIEventMenu_DailyPanel::Listen(Subscriptions& on) {
    UIEventMenu_Panel::Listen(on);
    on += ApplicationManager::RegisterEveryDayTask([this] { Receive(); });
}

void UIEventMenu_DailyPanel::UpdateUI() {
    UIEventMenu_Panel::UpdateUI();
    const auto& progress = GetProgress<DailyEventProgress>();
    const auto& event = dynamic_cast<const DailyEvent&>(progress.GetEvent());
    std::vector<int32_t> days;
    for (int32_t day = 1; day <= event.GetTotalDay(); ++day) days.push_back(day);
    _items.Show(days, [&](UIDailyRewardContent_PanelItem& card, int32_t day) {
        // A card shows just the first of its day's rewards. If the last received day is 3, the
        // cards 1 to 3 are drawn as received.
        card.Setup(day, event.GetRewardAtDay(day).NewRewards().GetShownRewards().front(), day <= progress.GetLastReceivedDay());
    });
}

void UIEventMenu_DailyPanel::Receive() {
    auto& progress = GetProgress<DailyEventProgress>();
    const std::optional<Rewards> rewards = dynamic_cast<const DailyEvent&>(progress.GetEvent()).RewardTo(progress);
    // When nothing is due, neither card nor popup follows, so the page can be shown repeatedly.
    if (!rewards) return;
    // Read after RewardTo, so that the card to turn is the one of the day just given.
    StartRoutine(TurnRoutine(progress.GetLastReceivedDay()));
    ApplicationManager::GetInstance().DelayAction(_rewardPopupDelay, [shown = rewards->GetShownRewards()] { GameUi::Get().OpenRewardPopup(shown); });
}

Routine UIEventMenu_DailyPanel::TurnRoutine(int32_t day) {
    co_await Seconds(_rewardPopupDelay);
    // Days count from 1 and rows from 0, so day 1 is row 0.
    _items.GetRow(static_cast<size_t>(day - 1))->Receive();
}
