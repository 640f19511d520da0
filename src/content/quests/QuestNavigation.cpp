/*
 * Finds the menu and tab where a quest can be done, and takes the player there. QuestPlace::Find
 * maps the kind and target of the objectives to names; LeadThere starts a routine that waits for
 * the game to be shown, opens the menu and tries the tab until it can be chosen. Boosters go
 * another way, through a button of the side menu. Both ways share one running handle, so a new
 * lead stops the one before.
 */
#include "content/quests/QuestNavigation.h"

#include "app/ApplicationManager.h"
#include "content/quests/ItemObjectives.h"
#include "content/quests/WorldQuestObjectives.h"
#include "framework/GameTags.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/worlds/WorldData.h"

using namespace GameUtils;

using Place = QuestPlace;

static constexpr std::string_view BoosterMenu = "BoosterMenu";

/// The one that leads the player somewhere now. It outlives the quest.
static SharedState<RoutineHandle> running;

/// On the hero's or the tree's menu, whose pages are called alike.
static Place FindUnitPlace(std::string_view unit, const std::string& page) {
    // The page is appended to the unit's prefix, so "Stat" gives the tab "CharacterStat" or
    // "DeathTreeStat". An unknown unit gives an empty place, at which LeadThere starts nothing.
    if (unit == Tags::Hero) return {"CharacterMenu", "Character" + page};
    if (unit == Tags::DeathTree) return {"DeathTreeMenu", "DeathTree" + page};
    return {};
}

static Place FindItems(const ItemQuestObjectives& objectives) {
    const std::string tag = objectives.GetTargetTag();
    const std::string kind = objectives.GetTargetSubTag();
    // A kind without a tab of its own falls back to the page of its group: a ring leads to
    // "CharacterRing", any other kind of equipment to "CharacterEquipment".
    const bool hasOwnTab = kind == Tags::Weapon || kind == Tags::Necklace || kind == Tags::Ring || kind == Tags::Branch || kind == Tags::Body || kind == Tags::Root;
    if (tag == Tags::Equipment || tag == Tags::Skill) return FindUnitPlace(Tags::Hero, hasOwnTab ? kind : tag);
    if (tag == Tags::Fruit) return FindUnitPlace(Tags::DeathTree, hasOwnTab ? kind : tag);
    if (tag == Tags::Pet) return {"PetMenu", "PetTab"};
    return {};
}

static Place FindWorld(const WorldQuestObjectives& objectives) {
    // These two are done on the units' own menus, so they are sorted out before the world menu is
    // considered.
    if (objectives.GetTargetTag() == Tags::Promo) return FindUnitPlace(Tags::Hero, "Promo");
    if (objectives.GetTargetTag() == Tags::Evolution) return FindUnitPlace(Tags::DeathTree, "Promo");
    const WorldGroupProgress* group = objectives.GetTargetWorldEnterGroup();
    // Where the objectives know a world group, its enter tag decides, not the tag in the data. A
    // tag that matches nothing below ends at "WorldNormal", so the result is never empty from here
    // on.
    const std::string tag = group ? group->GetEnterTag() : std::string(objectives.GetTargetTag());
    if (tag == Tags::Daily) return {"WorldMenu", "WorldDaily"};
    if (tag == Tags::Record) return {"WorldMenu", "WorldRecord"};
    return {"WorldMenu", tag == "Ticket" ? "WorldTicket" : "WorldNormal"};
}

QuestPlace QuestPlace::Find(const QuestObjectives& objectives) {
    switch (objectives.GetType()) {
    case EQuestObjectivesType::Enhancement: return FindUnitPlace(objectives.GetTargetTag(), "Enhancement");
    case EQuestObjectivesType::Stat: return FindUnitPlace(objectives.GetTargetTag(), "Stat");
    case EQuestObjectivesType::PromoAbility: return FindUnitPlace(objectives.GetTargetTag(), "Promo");
    case EQuestObjectivesType::ItemLevelUp:
    case EQuestObjectivesType::Equip:
    // The cast to a reference throws on a mismatch. It holds as long as
    // QuestObjectives::NewInstance makes classes derived from ItemQuestObjectives for these three
    // types.
    case EQuestObjectivesType::ItemAwakeningUp: return FindItems(dynamic_cast<const ItemQuestObjectives&>(objectives));
    case EQuestObjectivesType::World: return FindWorld(dynamic_cast<const WorldQuestObjectives&>(objectives));
    case EQuestObjectivesType::ChestOpen: return {"ChestMenu", "ChestEquipment"};
    case EQuestObjectivesType::EnemyCollection: return FindUnitPlace(Tags::DeathTree, "Collection");
    default: return {};
    }
}

// Written out by hand beside the Find functions: a page or menu added there has to be added here
// too, or it will be missing from the list.
std::vector<std::string> QuestPlace::GetMenuNames() {
    std::vector<std::string> names = {"PetMenu",   "PetTab",      "WorldMenu", "WorldTicket",    "WorldNormal",
                                      "WorldDaily", "WorldRecord", "ChestMenu", "ChestEquipment", std::string(BoosterMenu)};
    const auto add = [&](std::string_view unit, std::initializer_list<std::string> pages) {
        for (const std::string& page : pages) names.push_back(FindUnitPlace(unit, page).tab);
        // An empty page still gives the right menu, as only the tab is built from it.
        names.push_back(FindUnitPlace(unit, "").menu);
    };
    add(Tags::Hero, {"Enhancement", "Stat", "Promo", "Equipment", "Weapon", "Necklace", "Ring", "Skill"});
    add(Tags::DeathTree, {"Enhancement", "Stat", "Promo", "Fruit", "Branch", "Body", "Root", "Collection"});
    return names;
}

// The place is taken by value because the routine goes on over many frames, after the temporary in
// Navigate and perhaps the quest itself are gone.
static Routine MainMenuRoutine(Place place) {
    co_await Until([] { return GameUi::Get().IsGameShown(); });
    // The tab may not be ready in the frame in which the menu is asked for, so the choice is tried
    // again each frame until it succeeds or the routine is stopped.
    GameUi::Get().OpenHomeMenu(place.menu);
    while (!GameUi::Get().ChooseHomeMenuTab(place.menu, place.tab)) co_await NextFrame();
}

// The view isn't copied into a string, so the name must outlive the routine; BoosterMenu, a
// constant, does.
static Routine SubMenuRoutine(std::string_view menuName) {
    co_await Until([] { return GameUi::Get().IsGameShown(); });
    GameUi::Get().PressSideMenu(menuName);
}

// Goes together with QuestPlace::Find: a type that is true here needs a place there, or its button
// does nothing. Booster is the exception, as Navigate handles it itself.
bool QuestNavigation::CanLead(EQuestObjectivesType type) {
    switch (type) {
    case EQuestObjectivesType::Enhancement:
    case EQuestObjectivesType::Stat:
    case EQuestObjectivesType::ItemLevelUp:
    case EQuestObjectivesType::Equip:
    case EQuestObjectivesType::ChestOpen:
    case EQuestObjectivesType::World:
    case EQuestObjectivesType::PromoAbility:
    case EQuestObjectivesType::ItemAwakeningUp:
    case EQuestObjectivesType::EnemyCollection:
    case EQuestObjectivesType::Booster: return true;
    default: return false;
    }
}

std::unique_ptr<QuestNavigation> QuestNavigation::NewInstance(const QuestObjectives& objectives) {
    return CanLead(objectives.GetType()) ? std::make_unique<QuestNavigation>(objectives) : nullptr;
}

void QuestPlace::LeadThere() const {
    // Stopped even when there is no place to go, so an earlier lead can't open its menu after the
    // player has asked for something else.
    running->Stop();
    if (!menu.empty()) *running = ApplicationManager::GetInstance().StartRoutine(MainMenuRoutine(*this));
}

void QuestNavigation::Navigate() const {
    if (_objectives.GetType() != EQuestObjectivesType::Booster) return QuestPlace::Find(_objectives).LeadThere();
    running->Stop();
    *running = ApplicationManager::GetInstance().StartRoutine(SubMenuRoutine(BoosterMenu));
}
