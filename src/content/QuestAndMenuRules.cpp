#include "content/menus/MenuCollectionData.h"
#include "content/notifications/MenuNotificationGenerator.h"
#include "content/quests/QuestSettings.h"
#include "content/RegisterContent.h"
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/items/InventoryItemData.h"
#include "stages/worlds/WorldData.h"

#include <algorithm>
#include <map>
#include <set>

using ContentRules::Require;

/// What all files together have.
struct Known {
    std::set<uint32_t> enhancements;
    std::set<uint32_t> worlds;
    /// By the numbers of the guide quests that are said to bring them.
    std::multimap<std::string, const InventoryItemData*> promised;
};

static Known FindKnown() {
    Known known;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* world = dynamic_cast<const WorldData*>(asset)) known.worlds.insert(world->GetId());
        const auto* item = dynamic_cast<const InventoryItemData*>(asset);
        if (item && item->HasAcquireCondition()) {
            for (const LocalizedTextParam& param : item->GetAcquireConditionText().LocalizedTextParams) {
                if (param.GetKey() == "Quest") known.promised.emplace(param.GetValue(), item);
            }
        }
        if (const auto* settings = dynamic_cast<const EnhancementSettings*>(asset)) {
            for (const EnhancementData& enhancement : settings->GetEnhancements()) known.enhancements.insert(enhancement.GetId());
        }
    }
    return known;
}

/// It knows at each start how far the player is: as a repeatable quest it would pay for all steps again each time.
static bool HasStartingValue(const QuestObjectivesData& data) {
    switch (data.type) {
    case EQuestObjectivesType::Enhancement:
    case EQuestObjectivesType::StageClear:
    case EQuestObjectivesType::Connection:
    case EQuestObjectivesType::Booster:
    case EQuestObjectivesType::SkillAuto: return true;
    case EQuestObjectivesType::World: return data.targetTag == "Promo" || data.targetTag == "Evolution";
    case EQuestObjectivesType::Level: return data.targetId != 1;
    default: return false;
    }
}

static void CheckQuest(const QuestSettings& settings, const QuestData& quest, const std::string& place, const Known& known) {
    if (quest.type == EQuestType::None) return;
    const QuestObjectivesData& objectives = quest.objectivesData;
    const std::string data = place + "/objectivesData/";
    Require(settings, objectives.type != EQuestObjectivesType::None, data + "type", "counts nothing");
    Require(settings, objectives.maxProgress > 0, data + "maxProgress", "is reached at once");
    Require(settings, quest.type != EQuestType::Repeatable || !HasStartingValue(objectives), data + "type", "can't be Repeatable: it would pay for all steps again each time");
    // The chain would stand there for ever.
    const bool isEnhancement = objectives.type == EQuestObjectivesType::Enhancement;
    const bool isRank = objectives.type == EQuestObjectivesType::World && HasStartingValue(objectives);
    Require(settings, !isEnhancement || known.enhancements.contains(objectives.targetId), data + "targetId", "there is no such enhancement");
    Require(settings, !isRank || known.worlds.contains(objectives.targetId), data + "targetId", "there is no such world");
}

static void CheckQuests(const QuestSettings& settings, const Known& known) {
    for (size_t i = 0; i < settings.GetQuests().size(); ++i) {
        const std::string place = "quests/" + std::to_string(i);
        Require(settings, settings.GetQuests()[i].type != EQuestType::Guide, place + "/type", "belongs to the guideQuests");
        CheckQuest(settings, settings.GetQuests()[i], place, known);
    }
    for (size_t i = 0; i < settings.GetGuideQuests().size(); ++i) {
        const std::string place = "guideQuests/" + std::to_string(i);
        Require(settings, settings.GetGuideQuests()[i].type == EQuestType::Guide, place + "/type", "should be Guide");
        CheckQuest(settings, settings.GetGuideQuests()[i], place, known);
        const auto [promised, end] = known.promised.equal_range(std::to_string(i + 1));
        for (auto it = promised; it != end; ++it) {
            const bool isThere = std::ranges::any_of(settings.GetGuideQuests()[i].rewards.GetRewards(), [&](const RewardPreset& reward) { return reward.GetItem() == it->second; });
            Require(*it->second, isThere, "acquireConditionText", "guide quest " + it->first + " doesn't bring it");
        }
    }
}

static void CheckMenus(const MenuCollectionData& menus) {
    std::set<uint32_t> ids;
    for (const MenuSettings& menu : menus.GetMenuSettingsAll()) {
        Require(menus, menu.GetId() != 0 && ids.insert(menu.GetId()).second, "idToMenuSettings", "the id of \"" + menu.localizedName.str + "\" is missing or used twice");
    }
    for (const MenuNotificationGenerator* generator : menus.GetMenuNotificationGenerators()) {
        if (!generator) continue;
        for (const MenuId& id : generator->GetMenuIds()) Require(*generator, ids.contains(id.GetShortId()), "", "there is no menu " + id.ToFieldText());
    }
}

void CheckQuestAndMenuRules() {
    const Known known = FindKnown();
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* quests = dynamic_cast<const QuestSettings*>(asset)) CheckQuests(*quests, known);
        if (const auto* menus = dynamic_cast<const MenuCollectionData*>(asset)) CheckMenus(*menus);
    }
}
