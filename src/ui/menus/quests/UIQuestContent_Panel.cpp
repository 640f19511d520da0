/*
 * Shows the quests of one type and lets the player clear them one by one or all together. The
 * panel sorts the quests and hands them to the rows, and each row then follows its own quest's
 * events. Progress redraws only a part of the row, while clearing through a row's button sorts the
 * whole list again.
 */
#include "ui/menus/quests/UIQuestContent_Panel.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestObjectives.h"
#include "content/quests/QuestProgresses.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"

#include <fmt/format.h>

#include <algorithm>

void UIQuestContent_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("questType", _questType);
}

std::vector<Quest*> UIQuestContent_Panel::GetQuests() const { return GetUser()->GetContentProgresses().GetQuestProgresses().GetQuests(_questType); }

void UIQuestContent_Panel::Listen(Subscriptions& on) {
    on += _clearAllBtn->GetButton().OnClickedEvent.Add([this] { ClearAll(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    // Only the look of the button follows these changes. The rows aren't sorted again while the
    // player is looking at them.
    for (Quest* quest : GetQuests()) on += quest->GetNotification().OnIsNotifiedChangedEvent.Add([this](INotification&) { UpdateClearAllUI(); });
}

void UIQuestContent_Panel::UpdateUI() {
    std::vector<Quest*> quests = GetQuests();
    // Stable, so both groups keep their order: if only B and D of A, B, C, D can be cleared, the
    // list becomes B, D, A, C. It sorts a local copy.
    std::ranges::stable_partition(quests, &Quest::CanClear);
    _items.Show(quests);
    UpdateClearAllUI();
}

void UIQuestContent_Panel::UpdateClearAllUI() { _clearAllLook->SetReady(std::ranges::any_of(GetQuests(), &Quest::CanClear)); }

/// The rows stay where they are, so that he sees what was cleared.
void UIQuestContent_Panel::ClearAll() {
    // ClearQuests fills this list, and the popup opens only when its result passes the check.
    Rewards rewards;
    if (GameUi::Get().Check(ContentManager::Find<QuestContent>()->ClearQuests(GetQuests(), rewards))) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
}

// ---- one quest

void UIQuestContent_PanelItem::Listen(Subscriptions& on) {
    on += _clearBtn->GetButton().OnClickedEvent.Add([this] { Clear(); });
    on += GetThing().OnClearEvent.Add([this](Quest&) { UpdateUI(); });
    on += GetThing().GetObjectives().OnProgressChangedEvent.Add([this] { UpdateProgressUI(); });
}

void UIQuestContent_PanelItem::UpdateUI() {
    GetObject().SetName(std::string(EnumName(GetThing().GetObjectives().GetType())));
    _iconImg->SetPicture(GetThing().GetIcon());
    UITextArgs name = GetThing().GetNameTextArgs();
    // Only guide quests are counted.
    name.ParameterValues["Id"] = "";
    _nameTxt->SetText(name);
    UpdateRewardUI();
    UpdateProgressUI();
}

void UIQuestContent_PanelItem::UpdateRewardUI() {
    const auto rewards = GetThing().GetRewards().GetShownRewards();
    // The slot has room for one reward, so only the first is shown, and null stands for none.
    _rewardSlot->Setup(rewards.empty() ? nullptr : rewards.front(), false);
    _rewardSlot->UpdateUI();
}

void UIQuestContent_PanelItem::UpdateProgressUI() {
    const Quest& quest = GetThing();
    const bool isRepeatable = quest.GetType() == EQuestType::Repeatable;
    // A finished quest shows a full bar whatever its counter says: 12 of 10 becomes 10/10. A
    // repeatable one keeps its real count, so there 25/10 can appear.
    const bool isFull = !isRepeatable && (quest.IsClear() || quest.IsReached());
    const int32_t max = quest.GetMaxProgress();
    const int32_t current = isFull ? max : quest.GetCurrentProgress();
    // Divided as floats, since 3 / 10 in integers would leave the bar empty.
    _progressBar->SetValue(float(current) / float(max), fmt::format("{}/{}", current, max), false);
    _clearIconImg->SetActive(quest.IsClear());
    _clearBtn->GetObject().SetActive(!quest.IsClear());
    _clearBtn->SetUsable(quest.CanClear());
    // It pays for each time that he has done it.
    if (isRepeatable) UpdateRewardUI();
}

void UIQuestContent_PanelItem::Clear() {
    const std::optional<Rewards> rewards = ContentManager::Find<QuestContent>()->ClearQuest(GetThing());
    if (!rewards) return;
    GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
    // Unlike ClearAll this sorts the list again, so the quests that can still be cleared come
    // first.
    GetOuter<UIQuestContent_Panel>().UpdateUI();
}
