/*
 * Measures how the hero or the death tree grows, and how far the enemy collection has come. The
 * target tag picks the owner, and an unknown tag gives null, upon which the methods do without a
 * subscription. Some quests mirror a present level, others add what the events report, and some
 * start from a sum of levels and add from there. IsExhausted tells whether the thing that is
 * measured has nothing left to gain.
 */
#include "content/quests/GrowthObjectives.h"

#include "engine/core/Log.h"
#include "framework/GameTags.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeManager.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "state/UserClient.h"

#include <algorithm>

using namespace GameUtils;

// Also null while the manager has no instance, so that asking for it here doesn't depend on one
// being there.
static UnitManager* GetManager(std::string_view tag) {
    if (tag == Tags::Hero && HeroManager::HasInstance()) return &HeroManager::GetInstance();
    if (tag == Tags::DeathTree && DeathTreeManager::HasInstance()) return &DeathTreeManager::GetInstance();
    return nullptr;
}

// ---- enhancements

Enhancement* EnhancementQuestObjectives::FindEnhancement() const {
    if (GetTargetTag() == Tags::Hero) return GetUser().GetHero().GetEnhancements().GetEnhancement(GetTargetId());
    const DeathTree* tree = GetTargetTag() == Tags::DeathTree ? &GetUser().Get<DeathTree>() : nullptr;
    return tree ? tree->GetEnhancements().GetEnhancement(GetTargetId()) : nullptr;
}

void EnhancementQuestObjectives::Watch() {
    Enhancement* enhancement = FindEnhancement();
    // The progress stays as it is, and nothing is watched.
    if (!enhancement) return Log::Error("EnhancementQuestObjectives :: " + GetTargetTag() + " has no enhancement " + std::to_string(GetTargetId()));
    // The level is set and not added, here and at each change, so the progress equals the level
    // and not the number of changes.
    SetCurrentProgress(enhancement->GetLevel());
    _whileActive += enhancement->OnLevelChangedEvent.Add([this, enhancement] { SetCurrentProgress(enhancement->GetLevel()); });
}

UITextArgs EnhancementQuestObjectives::GetNameTextArgs() const {
    UITextArgs text("Quest_Enhancement_Name", true, {{"Target", GetTargetTag()}});
    // Without the enhancement the text goes out with just its Target, since a name may be asked
    // for even if the id is wrong.
    if (const Enhancement* enhancement = FindEnhancement()) text.ParameterValues["Name"] = enhancement->GetDefaultDisplayLocalizedName().Text;
    return text;
}

// ---- trained stats

const StatSystem* StatQuestObjectives::FindStats() const {
    if (GetTargetTag() == Tags::Hero) return &GetUser().GetHero().GetStatSystem();
    return GetTargetTag() == Tags::DeathTree ? &GetUser().Get<DeathTree>().GetStatSystem() : nullptr;
}

void StatQuestObjectives::Watch() {
    // A guide quest starts from the levels already trained: stats at 3, 4 and 0 give 7, and an
    // event of 2 levels then makes 9. Other quests keep what they have and just add.
    if (const StatSystem* stats = FindStats(); stats && IsGuide()) {
        int32_t levels = 0;
        for (const auto& stat : stats->GetStatAll()) levels += stat->GetLevel();
        // Not what was counted for another quest, in whose place this one is now: his points may still be unspent.
        SetCurrentProgress(levels);
    }
    // One event can stand for several levels, so its number is added and not 1.
    if (UnitManager* manager = GetManager(GetTargetTag())) _whileActive += manager->OnStatLevelUpEvent.Add([this](Stat&, int32_t levels) { Add(levels); });
}

bool StatQuestObjectives::IsExhausted() const {
    const StatSystem* stats = FindStats();
    // all_of is true for an empty list, so an owner without stats would count as fully trained but
    // for the check before it.
    return stats && !stats->GetStatAll().empty() && std::ranges::all_of(stats->GetStatAll(), [](const auto& stat) { return stat->IsMaxLevel(); });
}

UITextArgs StatQuestObjectives::GetNameTextArgs() const { return {"Quest_Stat_Name", true, {{"Target", GetTargetTag()}}}; }

// ---- levels

LevelSystem* LevelQuestObjectives::FindLevels() const {
    if (GetTargetTag() == Tags::Hero) return &GetUser().GetHero().GetLevelSystem();
    return GetTargetTag() == Tags::DeathTree ? &GetUser().Get<DeathTree>().GetLevelSystem() : nullptr;
}

void LevelQuestObjectives::Watch() {
    LevelSystem* levels = FindLevels();
    if (!levels) return;
    // A counting quest leaves out the levels gained earlier. The other kind may be fulfilled at
    // once, as with a step of 14 and a goal of 10.
    if (!IsCounting()) SetCurrentProgress(levels->GetStep());
    // The event brings no number. Counting adds 1 per event, while the other kind reads the step
    // anew and so also keeps up when several levels come at once.
    _whileActive += levels->OnLevelUpEvent.Add([this, levels] {
        if (IsCounting()) Add(1);
        else SetCurrentProgress(levels->GetStep());
    });
}

bool LevelQuestObjectives::IsExhausted() const {
    const LevelSystem* levels = FindLevels();
    return levels && levels->IsLevelMax();
}

UITextArgs LevelQuestObjectives::GetNameTextArgs() const {
    // Level is the goal of the quest in both texts: the level to reach, or the number of
    // level-ups.
    return {IsCounting() ? "Quest_LevelUp_Name" : "Quest_ReachedLevel_Name", true, {{"Target", GetTargetTag()}, {"Level", std::to_string(GetMaxProgress())}}};
}

// ---- the dice

void PromoAbilityQuestObjectives::Watch() {
    // The number that comes with the event is ignored; one event is one throw.
    if (UnitManager* manager = GetManager(GetTargetTag())) _whileActive += manager->OnPromoAbilityDiceEvent.Add([this](int32_t) { Add(1); });
}

UITextArgs PromoAbilityQuestObjectives::GetNameTextArgs() const {
    // The tag becomes part of the text key, as in Quest_HeroPromoAbility_Name, so a tag without
    // such a text gives an empty one.
    if (GetTargetTag() != Tags::Hero && GetTargetTag() != Tags::DeathTree) return {};
    return {"Quest_" + GetTargetTag() + "PromoAbility_Name", true, {{"Target", GetTargetTag()}}};
}

// ---- the collection

void EnemyCollectionQuestObjectives::Watch() {
    EnemyCollection& collection = GetUser().GetEnemyCollection();
    int32_t levels = 0;
    for (const EnemyCollectionItem* item : collection.GetCollectionItemAll()) levels += item->GetLevel();
    // Levels gained before the quest are handed over as a sum: items at 2, 3 and 1 give 6. Later
    // ones come through the two events below.
    CountDone(levels);
    _whileActive += collection.OnLevelUpEvent.Add([this](EnemyCollectionItem&) { Add(1); });
    // Levelling everything up comes as one event with the number of levels, unlike the single one
    // above, which adds 1.
    _whileActive += collection.OnLevelUpAllEvent.Add([this](int32_t levels) { Add(levels); });
}

bool EnemyCollectionQuestObjectives::IsExhausted() const {
    const std::vector<EnemyCollectionItem*> items = GetUser().GetEnemyCollection().GetCollectionItemAll();
    // The list must not be empty, for the same reason as with the stats.
    return !items.empty() && std::ranges::all_of(items, &EnemyCollectionItem::IsMaxLevel);
}
