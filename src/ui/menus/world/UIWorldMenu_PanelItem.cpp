/*
 * Draws one world of a group as a row and lets the player turn to the others. UpdateUI is the
 * centre: it sets name, icon and buttons, then calls the Show methods for goals, entries, records
 * and ranks. Used entries, ticket changes and the daily and minute tasks all lead back to it.
 * Turning swaps the row's world through Setup and then raises OnSelectedChangedEvent, on which the
 * detail popup refreshes itself. Ranks and goals are looked up in the RankService at each update
 * and stay hidden while it has no instance.
 */
#include "ui/menus/world/UIWorldMenu_PanelItem.h"

#include "app/ApplicationManager.h"
#include "framework/LocalizedTextKey.h"
#include "net/services/RankService.h"
#include "online/WorldBossProcessor.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItemData.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/stages/StageData.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/menus/world/UIWorldMenu.h"
#include "ui/menus/world/UIWorldMenu_Reward.h"
#include "ui/menus/world/UIWorldMenu_WorldDetail.h"

#include <fmt/format.h>

// The name is a text key, while the amount is finished text; the second argument of SetText tells
// them apart.
void UIWorldMenu_PanelItem_Record::Show(const Picture* icon, std::string_view nameKey, std::string_view amount) {
    _iconImg->SetPicture(icon);
    _nameTxt->SetText(nameKey, true);
    _amountTxt->SetText(amount, false);
}

void UIWorldMenu_PanelItem::Fields(FieldVisitor& fields) {
    UIRow::Fields(fields);
    fields("rewardProcessorId", _rewardProcessorId)("rewardPopupSpawn", _rewardPopupSpawn);
    fields("openButton", _openButton)("closedButton", _closedButton);
}

void UIWorldMenu_PanelItem::Listen(Subscriptions& on) {
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { OpenDetail(); });
    on += _prevBtn->GetButton().OnClickedEvent.Add([this] { Turn(-1); });
    on += _nextBtn->GetButton().OnClickedEvent.Add([this] { Turn(1); });
    // Entries are counted by the group, so entering another of its worlds changes this row too.
    on += GetThing().GetEnterGroup()->OnEnteredEvent.Add([this] { UpdateUI(); });
    // At midnight there are entries again, which nobody calls one that was used.
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    // Some worlds open by the hour.
    on += ApplicationManager::RegisterEveryMinuteTask([this] { UpdateUI(); });
    // Only a world with a ticket cost has something to listen to here. The event's arguments are
    // ignored, as UpdateUI reads the amount anew.
    if (ISpend* ticket = FindTicket()) on += ticket->OnAmountChangedEvent.Add([this](auto&&...) { UpdateUI(); });
    if (ILock* lock = GetThing().GetLockAt(0)) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
    const std::vector<UIButtonController*> rewards = _rewardContainer->GetComponentsOfChildren<UIButtonController>();
    // A button's position among the children is its reward index, the same pairing as in
    // ShowCommonGoals. The index is captured by value, so each button keeps its own.
    for (size_t i = 0; i < rewards.size(); ++i) on += rewards[i]->GetButton().OnClickedEvent.Add([this, i] { OpenReward(i); });
}

void UIWorldMenu_PanelItem::UpdateUI() {
    const WorldProgress& world = GetThing();
    const bool isOneOfMany = world.GetEnterGroup()->HasAnotherEnterableWorld();
    _enterBtn->SetUsable(world.IsUnlocked());
    ShowEntering(*_enterBtn);
    _prevBtn->GetObject().SetActive(isOneOfMany);
    _nextBtn->GetObject().SetActive(isOneOfMany);
    _iconImg->SetPicture(world.GetData().GetIcon());
    _nameTxt->SetText(world.GetData().GetLocalizedName().strKey, true);
    // What bars the way says so there.
    for (SceneObject* part : {&*_figures, &*_ranks}) part->SetActive(world.IsUnlocked());
    ShowCommonGoals();
    ShowEntries();
    ShowRecords();
    ShowRanks();
    _lock->SetLock(world.GetLockAt(0));
    _lock->UpdateUI();
}

// The detail popup calls this for its own button too, hence the parameter. The label stays
// World_Look unless the world is unlocked and entering is refused: then it becomes World_Tomorrow
// for the message about the maximum, or World_From with the message's own parameters for an
// opening time. A refusal for another reason keeps World_Look but still gets the closed picture.
// For a locked world the picture is left as it was.
void UIWorldMenu_PanelItem::ShowEntering(const UIButtonController& button) const {
    const WorldProgress& world = GetThing();
    const TryResult allowed = world.IsEnterAllowed();
    UITextArgs text{"World_Look", true};
    if (world.IsUnlocked() && !allowed) {
        if (allowed.Text.Text == LocalizedTextKey::Message_World_MaxEnterExceed) text.Text = "World_Tomorrow";
        if (allowed.Text.Text == LocalizedTextKey::Message_World_OpensAt) text = {"World_From", true, allowed.Text.ParameterValues};
    }
    button.GetTxt()->SetText(text);
    if (world.IsUnlocked()) button.GetButton().SetPicture(allowed ? _openButton : _closedButton);
}

// ---- what it takes

ISpend* UIWorldMenu_PanelItem::FindTicket() const {
    const WorldProgress& world = GetThing();
    // Worlds with another limitation return before their cost is read. The ticket is the first
    // item of the cost, looked up by its id in the user's inventory.
    if (world.GetData().GetEnterLimitation() != EEnterLimitation::Cost) return nullptr;
    return world.GetUser().GetInventory().GetItemById(world.GetData().GetEnterCost().GetItemCost(0).Item->GetId());
}

void UIWorldMenu_PanelItem::ShowEntries() {
    const WorldData& data = GetThing().GetData();
    const WorldGroupProgress& group = *GetThing().GetEnterGroup();
    const EEnterLimitation limitation = data.GetEnterLimitation();
    _unlimitedContainer->SetActive(limitation == EEnterLimitation::Unlimited);
    _limitedContainer->SetActive(limitation == EEnterLimitation::DailyLimited);
    // Entries left over entries allowed: with 3 allowed and 1 used it reads 2/3. The text is set
    // even while its container is hidden.
    _limitedTxt->SetText(fmt::format("{}/{}", group.GetMaxEnter() - group.GetCurrentEnter(), group.GetMaxEnter()), false);
    _costContainer->SetActive(limitation == EEnterLimitation::Cost);
    if (limitation != EEnterLimitation::Cost) return;
    const auto* ticket = dynamic_cast<const IInventoryItem*>(FindTicket());
    _ticketIconImg->SetPicture(data.GetEnterCost().GetItemCost(0).Item->GetIcon());
    // A ticket that is missing or still locked reads as 0, whatever amount it carries.
    _ticketAmountTxt->SetText(FlexibleNumber::ToStringFrom(ticket && ticket->IsUnlocked() ? ticket->GetAmount() : 0), false);
}

// ---- what was reached

void UIWorldMenu_PanelItem::ShowRecords() {
    const StageProgress* stage = GetThing().GetUser().GetStageProgresses().GetStageProgress(GetThing().GetStageId());
    std::vector<const StageRecord*> shown;
    for (const StageRecord& record : stage->GetStageRecords()) {
        if (!record.Data.isHidden) shown.push_back(&record);
    }
    // Hidden records were filtered out before, so no row is asked for them.
    _records.Show(shown, [](UIWorldMenu_PanelItem_Record& row, const StageRecord* record) {
        row.Show(record->Data.icon, record->Data.highestLocalizedName.strKey, record->HighestRecord.ToString());
    });
}

// Null hides the text; otherwise the key gets an ending. Rank_CurrentRank with an own rank of 12
// becomes Rank_CurrentRankDetail with Rank set to 12, and out of rank it becomes
// Rank_CurrentRankOut without a number.
static void ShowRank(UITextController& text, const Leaderboard* board, const std::string& key) {
    text.GetObject().SetActive(board != nullptr);
    if (!board) return;
    const LeaderboardEntry& own = board->GetUserEntry();
    if (own.IsOutOfRank()) text.SetText(key + "Out", true);
    else text.SetText(key + "Detail", true, {{"Rank", std::to_string(own.rank)}});
}

void UIWorldMenu_PanelItem::ShowRanks() {
    const Leaderboard* board = GetThing().HasRank() && RankService::HasInstance() ? RankService::GetInstance().GetLeaderboard(GetThing().GetData().GetLeaderboardName()) : nullptr;
    ShowRank(*_currentRankTxt, board, "Rank_CurrentRank");
    // The previous rank comes from entry 0 of the history. The board is tested first, so the
    // history is only asked for where there is one; an empty history passes null, which hides the
    // text.
    ShowRank(*_prevRankTxt, board && !board->GetHistoryAll().empty() ? &board->GetHistoryAt(0) : nullptr, "Rank_PrevRank");
}

const IRankRewardProcessor* UIWorldMenu_PanelItem::FindProcessor() const {
    if (_rewardProcessorId == 0 || !RankService::HasInstance()) return nullptr;
    const auto* boss = dynamic_cast<const WorldBossProcessor*>(RankService::GetInstance().GetRankRewardProcessor(_rewardProcessorId));
    // The id alone doesn't decide: the processor must also belong to the stage of the shown world.
    // After a turn to a world with another stage the goals therefore disappear, though
    // _rewardProcessorId is still the same.
    return boss && boss->GetStageId() == GetThing().GetStageId() ? boss : nullptr;
}

void UIWorldMenu_PanelItem::ShowCommonGoals() {
    const IRankRewardProcessor* processor = FindProcessor();
    // A locked world hides the bar, but its values are still filled in below as long as there is a
    // processor.
    _rewardBar->GetObject().SetActive(processor && GetThing().IsUnlocked());
    if (!processor) return;
    _rewardBar->SetValue(static_cast<float>(processor->GetWeightedNormalizedRewardProgress()));
    const std::vector<UIButtonController*> rewards = _rewardContainer->GetComponentsOfChildren<UIButtonController>();
    for (size_t i = 0; i < rewards.size(); ++i) {
        // Buttons and rewards are matched by index. With 5 buttons and 3 rewards the last two
        // buttons are hidden and skipped, which also keeps the reads below in range.
        const bool isThere = i < processor->GetRewards().size();
        rewards[i]->GetObject().SetActive(isThere);
        if (!isThere) continue;
        rewards[i]->GetTxt()->SetText(processor->GetRewards()[i].goal.ToString(), false);
        rewards[i]->GetObject().FindChild("Reached")->SetActive(processor->IsReached(static_cast<int32_t>(i)));
    }
}

void UIWorldMenu_PanelItem::OpenReward(size_t index) {
    // Looked up anew on the click instead of being remembered from the last update; without a
    // processor nothing opens.
    const IRankRewardProcessor* processor = FindProcessor();
    if (!processor) return;
    auto args = std::make_unique<UIWorldMenu_RewardPopupArgs>();
    args->Reward = &processor->GetRewards().at(index);
    GameUi::Get().OpenPopup(_rewardPopupSpawn, std::move(args));
}

// ---- the others of its group

void UIWorldMenu_PanelItem::Turn(int by) {
    const std::vector<WorldProgress*> worlds = GetThing().GetEnterGroup()->GetEnterableWorldsByOrderType();
    const auto found = std::ranges::find(worlds, &GetThing());
    // A shown world that is no longer among the enterable ones has no position to turn from, so
    // the click does nothing.
    if (found == worlds.end()) return;
    const auto count = std::ssize(worlds);
    // Adding the count keeps the sum from going below zero, where % would give a negative index.
    // With 3 worlds, back from index 0 is (0 - 1 + 3) % 3 = 2, and forward from index 2 is (2 + 1
    // + 3) % 3 = 0.
    Setup(worlds[static_cast<size_t>((found - worlds.begin() + by + count) % count)]);
    // Comes after Setup, so that listeners already find the new world in GetThing.
    OnSelectedChangedEvent();
}

void UIWorldMenu_PanelItem::OpenDetail() {
    auto args = std::make_unique<UIWorld_WorldDetail_PopupArgs>();
    args->User = &GetThing().GetUser();
    args->World = &GetThing();
    // Holds a Ref and tests it, because the row may be gone when the popup closes. If it is still
    // there, it moves to the world that the popup showed last.
    args->OnSeen = [row = Ref<UIWorldMenu_PanelItem>(this)](WorldProgress& world) {
        if (row) row->Setup(&world);
    };
    GameUi::Get().OpenPopup(GetOuter<UIWorldMenu>().GetWorldDetailPopupSpawn(), std::move(args));
}
