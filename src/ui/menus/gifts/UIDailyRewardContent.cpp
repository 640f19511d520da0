/*
 * Shows a card for each day's present and gives today's as soon as the popup opens or a new day
 * begins. Receive books the reward at once; what the player sees follows later, with the card
 * turning after one delay and the reward popup opening after another. So closing early costs him
 * nothing.
 */
#include "ui/menus/gifts/UIDailyRewardContent.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/daily/DailyRewardContent.h"
#include "content/daily/DailyRewardProgresses.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"

void UIDailyRewardContent::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("receiveDelay", _receiveDelay)("receiveUIUpdateDelay", _receiveUIUpdateDelay);
}

void UIDailyRewardContent::OnPopupOpen(const UIPopupArgs& args) {
    // A turn left waiting from an earlier opening would otherwise hit a card of this one.
    StopAllRoutines();
    UIPopupView::OnPopupOpen(args);
    Receive();
}

void UIDailyRewardContent::Listen(Subscriptions& on) {
    on += ApplicationManager::RegisterEveryDayTask([this] {
        // Drawn before Receive, so that today's card still looks unreceived until TurnRoutine
        // turns it.
        UpdateUI();
        Receive();
    });
}

void UIDailyRewardContent::UpdateUI() {
    const auto& content = *ContentManager::Find<DailyRewardContent>();
    const auto& progresses = GetUser()->GetContentProgresses().Get<DailyRewardProgresses>();
    // With today's reward a new round begins.
    const bool isNewRound = content.CanReceiveDailyReward(progresses) && content.GetNextReceiveDay(progresses) == DailyRewardContent::MinDay;
    // When the next present is that of the first day, the last received day still belongs to the
    // old round. With 7 days and 7 received, the new round starts from 0 and no card is dimmed;
    // without this all seven would be.
    const int32_t lastDay = isNewRound ? 0 : progresses.GetLastDailyRewardReceivedDay();
    std::vector<int32_t> days;
    for (int32_t day = DailyRewardContent::MinDay; day <= content.GetMaxDay(); ++day) days.push_back(day);
    _items.Show(days, [&](UIDailyRewardContent_PanelItem& card, int32_t day) {
        // A card has room for one reward, the first, so each day needs at least one to show.
        card.Setup(day, content.GetRewardsAtDay(day).GetShownRewards().front(), day <= lastDay);
    });
}

void UIDailyRewardContent::Receive() {
    const std::optional<Rewards> rewards = ContentManager::Find<DailyRewardContent>()->ReceiveDailyReward(*GetUser());
    // Nothing is due, for instance on a second opening the same day: no card turns and no popup
    // follows.
    if (!rewards) return;
    // Read after the reward was received, so that it names the day just paid and not the one
    // before.
    StartRoutine(TurnRoutine(GetUser()->GetContentProgresses().Get<DailyRewardProgresses>().GetLastDailyRewardReceivedDay()));
    // Also when he closes this at once.
    ApplicationManager::GetInstance().DelayAction(_receiveDelay, [shown = rewards->GetShownRewards()] { GameUi::Get().OpenRewardPopup(shown); });
}

Routine UIDailyRewardContent::TurnRoutine(int32_t day) {
    co_await Seconds(_receiveUIUpdateDelay);
    // Days count from 1, rows from 0: day 1 turns row 0.
    _items.GetRow(static_cast<size_t>(day - 1))->Receive();
}
