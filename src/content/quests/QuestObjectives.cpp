/*
 * Creates the objectives that fit a quest's data and keeps the rules of counting that all kinds
 * share. A kind reports through Add, CountDone or SetCurrentProgress, and the first two end in the
 * third, which applies the limit and raises the event. How far a number may go depends on the type
 * of the quest: repeatable ones count on, guide quests take in what was done earlier, and kinds
 * that are exhausted jump to the goal.
 */
#include "content/quests/QuestObjectives.h"

#include "content/quests/BattleObjectives.h"
#include "content/quests/GrowthObjectives.h"
#include "content/quests/ItemObjectives.h"
#include "content/quests/PlayerObjectives.h"
#include "content/quests/Quest.h"
#include "content/quests/WorldQuestObjectives.h"

#include <algorithm>
#include <limits>

std::unique_ptr<QuestObjectives> QuestObjectives::NewInstance(const QuestObjectivesData& data, Quest& quest) {
    // Other code casts by GetType, as QuestPlace::Find does, so the class made for a type has to
    // stay the one that is expected there.
    switch (data.type) {
    case EQuestObjectivesType::EnemyKill: return std::make_unique<EnemyKillQuestObjectives>(data, quest);
    case EQuestObjectivesType::Enhancement: return std::make_unique<EnhancementQuestObjectives>(data, quest);
    case EQuestObjectivesType::Stat: return std::make_unique<StatQuestObjectives>(data, quest);
    case EQuestObjectivesType::ItemLevelUp: return std::make_unique<ItemLevelUpQuestObjectives>(data, quest);
    case EQuestObjectivesType::Equip: return std::make_unique<EquipQuestObjectives>(data, quest);
    case EQuestObjectivesType::SkillCast: return std::make_unique<SkillCastQuestObjectives>(data, quest);
    case EQuestObjectivesType::ChestOpen: return std::make_unique<ChestOpenQuestObjectives>(data, quest);
    case EQuestObjectivesType::Booster: return std::make_unique<BoosterQuestObjectives>(data, quest);
    case EQuestObjectivesType::World: return std::make_unique<WorldQuestObjectives>(data, quest);
    case EQuestObjectivesType::StageClear: return std::make_unique<StageClearQuestObjectives>(data, quest);
    case EQuestObjectivesType::Level: return std::make_unique<LevelQuestObjectives>(data, quest);
    case EQuestObjectivesType::PromoAbility: return std::make_unique<PromoAbilityQuestObjectives>(data, quest);
    case EQuestObjectivesType::ItemAwakeningUp: return std::make_unique<ItemAwakeningUpQuestObjectives>(data, quest);
    case EQuestObjectivesType::EnemyCollection: return std::make_unique<EnemyCollectionQuestObjectives>(data, quest);
    case EQuestObjectivesType::Connection: return std::make_unique<ConnectionQuestObjectives>(data, quest);
    case EQuestObjectivesType::QuestClear: return std::make_unique<QuestClearQuestObjectives>(data, quest);
    case EQuestObjectivesType::StageAuto: return std::make_unique<StageAutoQuestObjectives>(data, quest);
    case EQuestObjectivesType::SkillAuto: return std::make_unique<SkillAutoQuestObjectives>(data, quest);
    case EQuestObjectivesType::None: break;
    }
    // The base class has an empty Watch, so it subscribes to nothing.
    return std::make_unique<QuestObjectives>(data, quest);
}

void QuestObjectives::SetCurrentProgress(int32_t progress) {
    // With a goal of 10, a count of 25 stays 25 for a repeatable quest, which is paid by whole
    // goals, and becomes 10 for the others.
    _currentProgress = _quest.GetType() == EQuestType::Repeatable ? progress : std::min(progress, GetMaxProgress());
    OnProgressChangedEvent();
}

void QuestObjectives::Activate() {
    // Drops the subscriptions of an earlier activation, or each event would count twice. The call
    // is virtual, so a derived kind also gives back what else it holds.
    Deactivate();
    Watch();
    // Comes after Watch, so that it has the last word over whatever count Watch has set: a player
    // with nothing left to do gets the full goal.
    if (IsOver()) SetCurrentProgress(GetMaxProgress());
}

void QuestObjectives::Add(int32_t count) {
    // Added in 64 bits and then capped, so a repeatable count near the top of int32_t stays there
    // instead of wrapping to a negative number. When the kind is exhausted, the count given
    // doesn't matter.
    const int64_t sum = IsOver() ? GetMaxProgress() : int64_t{_currentProgress} + count;
    SetCurrentProgress(static_cast<int32_t>(std::min<int64_t>(sum, std::numeric_limits<int32_t>::max())));
}

void QuestObjectives::CountDone(int32_t done) {
    // Only ever raises: with a stored progress of 4, a count of 3 changes nothing and raises no
    // event, while 6 replaces the 4 and isn't added to it.
    if (IsGuide() && done > _currentProgress) SetCurrentProgress(done);
}

UserClient& QuestObjectives::GetUser() const { return _quest.GetUser(); }
// A repeatable quest is never over, even when its kind is exhausted; otherwise each activation
// would set it to its goal and it could be paid without anything being done.
bool QuestObjectives::IsOver() const { return _quest.GetType() != EQuestType::Repeatable && IsExhausted(); }
bool QuestObjectives::IsGuide() const { return _quest.GetType() == EQuestType::Guide; }
