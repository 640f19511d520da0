/*
 * Checks over all assets what quests and menus refer to by id, tag or name. CheckQuestAndMenuRules
 * goes through the assets twice: FindKnown gathers enhancements, worlds, chests and promised
 * items, then quest settings are checked against them. The first pass has to be complete, as a
 * quest may name something from a later asset. Menus need no such set and are checked against
 * their own collection. Findings go through Require, with the asset and mostly the path of the
 * field.
 */
#include "content/menus/MenuCollectionData.h"
#include "content/notifications/MenuNotificationGenerator.h"
#include "content/quests/QuestNavigation.h"
#include "content/quests/QuestSettings.h"
#include "content/RegisterContent.h"
#include "engine/assets/Assets.h"
#include "engine/core/EnumNames.h"
#include "engine/ui/Texts.h"
#include "framework/ContentRules.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/items/InventoryItemData.h"
#include "progression/rewards/ChestData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"

#include <algorithm>
#include <map>
#include <set>

using ContentRules::Require;

/// What all files together have.
struct Known {
    std::set<uint32_t> enhancements;
    std::set<uint32_t> worlds;
    /// Those whose entries quests hear of: by their group, and by their tag.
    std::set<std::string> enteredWorlds{"Promo", "Evolution"};
    // A target that needs no chest of that tag.
    std::set<std::string> chests{"Any"};
    /// By the numbers of the guide quests that are said to bring them.
    std::multimap<std::string, const InventoryItemData*> promised;
};

// A Lucky stage counts whatever its data says; another only if it uses up an entry at the start or
// on clearing.
static bool CountsEntries(const BaseStageGenerator* stage) {
    return stage->GetStageType() == EStageType::Lucky || stage->GetStageData().consumeEnterOnStart || stage->GetStageData().consumeEnterOnClear;
}

static Known FindKnown() {
    Known known;
    for (const auto& entry : Assets::Get().GetEntries()) {
        // If this is null, so is each cast below, and the entry is passed over.
        const Asset* asset = Assets::Get().Load(*entry);
        // A chest whose two tags differ isn't entered, so its tag is no target unless another
        // chest brings it.
        if (const auto* chest = dynamic_cast<const ChestData*>(asset); chest && chest->GetItemTag() == chest->GetItemSubTag()) known.chests.insert(chest->GetItemTag());
        if (const auto* world = dynamic_cast<const WorldData*>(asset)) {
            known.worlds.insert(world->GetId());
            // One such stage is enough to make both the group and the tag of its world valid
            // targets.
            if (std::ranges::any_of(world->GetStageGenerators(), CountsEntries)) known.enteredWorlds.insert({world->GetWorldEnterGroupName(), world->GetTag()});
        }
        const auto* item = dynamic_cast<const InventoryItemData*>(asset);
        if (item && item->HasAcquireCondition()) {
            for (const LocalizedTextParam& param : item->GetAcquireConditionText().LocalizedTextParams) {
                // One text can name several quests, and several items can name the same one, hence
                // the multimap.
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
    // A World quest with another tag has no starting value and may be Repeatable.
    case EQuestObjectivesType::World: return data.targetTag == "Promo" || data.targetTag == "Evolution";
    // Only the level with the id 1 may be Repeatable.
    case EQuestObjectivesType::Level: return data.targetId != 1;
    default: return false;
    }
}

/// A quest about anything else would never hear of it.
static bool HasTarget(const QuestObjectivesData& data, const Known& known) {
    const auto isOneOf = [&](std::initializer_list<std::string_view> names) { return std::ranges::find(names, data.targetTag) != names.end(); };
    switch (data.type) {
    case EQuestObjectivesType::Enhancement:
    case EQuestObjectivesType::Stat:
    case EQuestObjectivesType::Level:
    case EQuestObjectivesType::PromoAbility: return isOneOf({"Hero", "DeathTree"});
    case EQuestObjectivesType::ItemLevelUp:
    case EQuestObjectivesType::ItemAwakeningUp:
    case EQuestObjectivesType::Equip: return isOneOf({"Weapon", "Necklace", "Ring", "Skill", "Pet", "Branch", "Body", "Root"});
    // The tag has to be the name of an EQuestType.
    case EQuestObjectivesType::QuestClear: return EnumValue<EQuestType>(data.targetTag).has_value();
    case EQuestObjectivesType::ChestOpen: return known.chests.contains(data.targetTag);
    case EQuestObjectivesType::World: return known.enteredWorlds.contains(data.targetTag);
    // The other types pass with whatever tag they have.
    default: return true;
    }
}

static void CheckQuest(const QuestSettings& settings, const QuestData& quest, const std::string& place, const Known& known) {
    // An entry without a type is skipped whole, so its other fields may stay unset. Among the
    // guide quests it is still reported, since CheckGuideQuest asks for Guide before it comes
    // here.
    if (quest.type == EQuestType::None) return;
    const QuestObjectivesData& objectives = quest.objectivesData;
    const std::string data = place + "/objectivesData/";
    Require(settings, objectives.type != EQuestObjectivesType::None, data + "type", "counts nothing");
    Require(settings, objectives.maxProgress > 0, data + "maxProgress", "is reached at once");
    // Reads as "if Repeatable, then without a starting value". The two id checks below have the
    // same form, and pass for quests they aren't about.
    Require(settings, quest.type != EQuestType::Repeatable || !HasStartingValue(objectives), data + "type", "can't be Repeatable: it would pay for all steps again each time");
    // The chain would stand there for ever.
    Require(settings, HasTarget(objectives, known), data + "targetTag", "there is no \"" + objectives.targetTag + "\" that it could count");
    const bool isEnhancement = objectives.type == EQuestObjectivesType::Enhancement;
    // Only World quests tagged Promo or Evolution name a world by targetId. The others go by their
    // tag alone, so their targetId isn't looked at.
    const bool isRank = objectives.type == EQuestObjectivesType::World && HasStartingValue(objectives);
    Require(settings, !isEnhancement || known.enhancements.contains(objectives.targetId), data + "targetId", "there is no such enhancement");
    Require(settings, !isRank || known.worlds.contains(objectives.targetId), data + "targetId", "there is no such world");
}

static void CheckGuideQuest(const QuestSettings& settings, size_t index, const Known& known) {
    const QuestData& quest = settings.GetGuideQuests()[index];
    const std::string place = "guideQuests/" + std::to_string(index);
    Require(settings, quest.type == EQuestType::Guide, place + "/type", "should be Guide");
    CheckQuest(settings, quest, place, known);
    const EQuestObjectivesType type = quest.objectivesData.type;
    const std::string hint = "Quest_" + std::string(EnumName(type)) + "_Hint";
    // The player must be helped on either by navigation or by a hint: for Equip the text would be
    // "Quest_Equip_Hint". An objective of type None needs neither here, as it is no valid type for
    // a guide quest anyway.
    const bool isHelpful = type == EQuestObjectivesType::None || QuestNavigation::CanLead(type) || Texts::Has(hint);
    Require(settings, isHelpful, place + "/objectivesData/type", "there is no text \"" + hint + "\"");
    // Guide quests are numbered from 1, so index 11 is looked up as "12". The keys are text, and a
    // promise has to be written without leading zeros.
    const auto [promised, end] = known.promised.equal_range(std::to_string(index + 1));
    for (auto it = promised; it != end; ++it) {
        // Compares pointers: the reward has to be the very asset that makes the promise, not one
        // like it.
        const bool isThere = std::ranges::any_of(quest.rewards.GetRewards(), [&](const RewardPreset& reward) { return reward.GetItem() == it->second; });
        // Laid to the item, whose text promises too much, and not to the quest settings.
        Require(*it->second, isThere, "acquireConditionText", "guide quest " + it->first + " doesn't bring it");
    }
}

static void CheckQuests(const QuestSettings& settings, const Known& known) {
    for (size_t i = 0; i < settings.GetQuests().size(); ++i) {
        const std::string place = "quests/" + std::to_string(i);
        Require(settings, settings.GetQuests()[i].type != EQuestType::Guide, place + "/type", "belongs to the guideQuests");
        CheckQuest(settings, settings.GetQuests()[i], place, known);
    }
    for (size_t i = 0; i < settings.GetGuideQuests().size(); ++i) CheckGuideQuest(settings, i, known);
}

static void CheckMenus(const MenuCollectionData& menus) {
    // Filled anew for each collection: two collections may use the same id, and a generator can
    // only name menus of its own. All menus have to be in before the generators are checked.
    std::set<uint32_t> ids;
    for (const MenuSettings& menu : menus.GetMenuSettingsAll()) {
        // The id 0 fails before the insert and so never gets into the set. A generator that names
        // it is therefore reported as well.
        Require(menus, menu.GetId() != 0 && ids.insert(menu.GetId()).second, "idToMenuSettings", "the id of \"" + menu.localizedName.str + "\" is missing or used twice");
    }
    for (const MenuNotificationGenerator* generator : menus.GetMenuNotificationGenerators()) {
        // Empty slots in the list are allowed.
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
