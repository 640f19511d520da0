/*
 * Turns the player's visits, cleared quests, opened chests and started boosters into quest
 * progress. Activation calls Watch, which takes a count that already exists, subscribes to later
 * events, or does both. The subscriptions are kept in _whileActive, so they end when the base
 * class deactivates. The chest objectives also hold an advertisement skip, which lives outside
 * _whileActive and has to be given back separately.
 */
#include "content/quests/PlayerObjectives.h"

#include "content/boosters/BoosterContent.h"
#include "content/boosters/BoosterProgresses.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "content/shop/AdServiceClient.h"
#include "content/shop/ShopProgress.h"
#include "engine/core/Log.h"
#include "progression/rewards/ChestData.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

#include <algorithm>

// Read once per activation with no subscription, so a later change of the count shows only after
// the next Activate.
void ConnectionQuestObjectives::Watch() { SetCurrentProgress(GetUser().GetUserStats().GetConnectionCount()); }

void QuestClearQuestObjectives::Watch() {
    const std::optional<EQuestType> type = EnumValue<EQuestType>(GetTargetTag());
    // A tag that names no quest type leaves the objectives without a subscription, and the
    // progress stays as it was loaded.
    if (!type) return;
    const std::vector<Quest*> quests = GetUser().GetContentProgresses().GetQuestProgresses().GetQuests(*type);
    for (Quest* quest : quests) {
        // Counts the whole list anew instead of adding one, so a quest that was reset no longer
        // counts: with 2 clear before, the next clear gives 3. The handler keeps its own copy of
        // the list, because the local one is gone when the event comes.
        _whileActive += quest->OnClearEvent.Add([this, quests](Quest&) { SetCurrentProgress(static_cast<int32_t>(std::ranges::count_if(quests, &Quest::IsClear))); });
    }
}

static constexpr std::string_view AnyChest = "Any";

UITextArgs ChestOpenQuestObjectives::GetNameTextArgs() const {
    if (GetTargetTag() == AnyChest) return {"Quest_AnyChestOpen_Name", true};
    return {"Quest_ChestOpen_Name", true, {{"Target", GetTargetTag()}}};
}

void ChestOpenQuestObjectives::Watch() {
    ChestProgresses& chests = GetUser().Get<ShopProgress>().GetChestProgresses();
    if (GetTargetTag() == AnyChest) {
        for (const auto& chest : chests.GetChestAll()) WatchChest(*chest);
        return;
    }
    // The target tag must match both the item tag and the sub tag of the chest.
    _targetChest = chests.FindChest([this](const Chest& chest) { return chest.GetData().GetItemTag() == GetTargetTag() && chest.GetData().GetItemSubTag() == GetTargetTag(); });
    if (!_targetChest) return Log::Error("ChestOpenQuestObjectives :: there is no chest of the tag " + GetTargetTag());
    // For a guide quest, 7 earlier openings with a goal of 10 start it at 7. This comes before the
    // check for the skip below, since it may already reach the goal.
    CountDone(_targetChest->CountOpened());
    WatchChest(*_targetChest);
    if (IsGuide() && !IsReached()) SkipAd();
}

void ChestOpenQuestObjectives::WatchChest(Chest& chest) {
    _whileActive += chest.OnOpenEvent.Add([this](Chest&, int32_t open) { Add(open); });
}

void ChestOpenQuestObjectives::SkipAd() {
    const ProductProgress* product = GetUser().Get<ShopProgress>().FindProductProgress([this](const ProductProgress& one) { return one.GetChest() == _targetChest; });
    _skipAdId = product->GetData().args.front().cost.rewardedAd.GetRewardedAdId();
    if (_skipAdId) AdServiceClient::GetInstance().AddSkip(_skipAdId);
}

// Activate begins with this call too, so a skip from an earlier activation is given back before
// Watch can add another.
void ChestOpenQuestObjectives::Deactivate() {
    QuestObjectives::Deactivate();
    RemoveSkip();
}

void ChestOpenQuestObjectives::RemoveSkip() {
    // The id is zeroed as it is taken, so the destructor, which runs after Deactivate, doesn't
    // give the same skip back twice.
    const uint32_t ad = std::exchange(_skipAdId, 0);
    if (ad && AdServiceClient::HasInstance()) AdServiceClient::GetInstance().RemoveSkip(ad);
}

void BoosterQuestObjectives::Watch() {
    auto* boosters = ContentManager::Find<BoosterContent>();
    if (!boosters) return;
    _whileActive += boosters->OnTryRunBoosterEvent.Add([this] { Add(1); });
    int32_t running = 0;
    int32_t started = 0;
    for (const auto& booster : GetUser().GetContentProgresses().Get<BoosterProgresses>().GetBoosterAll()) {
        running += booster->IsRunning();
        started += booster->GetRunningCount();
    }
    // With 2 boosters running and 9 starts in all, a guide quest is raised to 9, or to its goal if
    // that is lower, while the others are set to 2 whatever was loaded before.
    if (IsGuide()) CountDone(started);
    else SetCurrentProgress(running);
}
