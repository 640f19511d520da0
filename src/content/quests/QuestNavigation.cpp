#include "content/quests/QuestNavigation.h"

#include "app/ApplicationManager.h"
#include "content/menus/MenuPanels.h"
#include "content/quests/GrowthObjectives.h"
#include "content/quests/ItemObjectives.h"
#include "content/quests/WorldQuestObjectives.h"
#include "framework/GameTags.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/EnhancementSettings.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/worlds/WorldData.h"

using namespace GameUtils;

/// A page of a home menu, and a part of it; -1 is none.
struct Place {
    int32_t menu = -1;
    int32_t tab = 0;
    int32_t subTab = -1;
};

static constexpr std::string_view BoosterMenu = "BoosterMenu";

/// The one that leads the player somewhere now. It outlives the quest.
static SharedState<RoutineHandle> running;

/// On the hero's or the tree's menu.
static Place FindUnitPlace(std::string_view tag, int32_t heroTab, int32_t treeTab) {
    if (tag == Tags::Hero) return {HomeMenu::Character, heroTab};
    if (tag == Tags::DeathTree) return {HomeMenu::DeathTree, treeTab};
    return {};
}

static Place FindEnhancement(const EnhancementQuestObjectives& objectives) {
    const Enhancement* enhancement = objectives.FindEnhancement();
    const std::string_view tag = enhancement ? std::string_view(enhancement->GetData().tag) : "";
    return FindUnitPlace(objectives.GetTargetTag(), tag == Tags::Cadaver ? CharacterPanel::Cadaver : CharacterPanel::Enhancement,
                         tag == Tags::Soul ? DeathTreePanel::Soul : DeathTreePanel::Enhancement);
}

/// Where this kind of things has its own tab.
static int32_t FindSubTab(std::string_view kind) {
    if (kind == Tags::Weapon || kind == Tags::Branch) return 0;
    if (kind == Tags::Necklace || kind == Tags::Body) return 1;
    if (kind == Tags::Ring || kind == Tags::Root) return 2;
    return -1;
}

static Place FindItems(const ItemQuestObjectives& objectives) {
    const std::string tag = objectives.GetTargetTag();
    const int32_t subTab = FindSubTab(objectives.GetTargetSubTag());
    if (tag == Tags::Equipment) return {HomeMenu::Character, CharacterPanel::Equipment, subTab};
    if (tag == Tags::Skill) return {HomeMenu::Character, CharacterPanel::Skill};
    if (tag == Tags::Fruit) return {HomeMenu::DeathTree, DeathTreePanel::Fruit, subTab};
    if (tag == Tags::Pet) return {HomeMenu::Pet, PetPanel::Pet};
    return {};
}

static Place FindWorld(const WorldQuestObjectives& objectives) {
    if (objectives.GetTargetTag() == Tags::Promo) return {HomeMenu::Character, CharacterPanel::Promo};
    if (objectives.GetTargetTag() == Tags::Evolution) return {HomeMenu::DeathTree, DeathTreePanel::Promo};
    const WorldGroupProgress* group = objectives.GetTargetWorldEnterGroup();
    switch (group ? group->GetEnterLimitation() : EEnterLimitation::None) {
    case EEnterLimitation::Unlimited: return {HomeMenu::World, WorldPanel::Unlimited};
    case EEnterLimitation::Cost: return {HomeMenu::World, WorldPanel::Cost};
    case EEnterLimitation::DailyLimited: return {HomeMenu::World, WorldPanel::Daily};
    default: return {HomeMenu::World};
    }
}

static Place FindPlace(const QuestObjectives& objectives) {
    switch (objectives.GetType()) {
    case EQuestObjectivesType::Enhancement: return FindEnhancement(dynamic_cast<const EnhancementQuestObjectives&>(objectives));
    case EQuestObjectivesType::Stat: return FindUnitPlace(objectives.GetTargetTag(), CharacterPanel::Stat, DeathTreePanel::Stat);
    case EQuestObjectivesType::PromoAbility: return FindUnitPlace(objectives.GetTargetTag(), CharacterPanel::Promo, DeathTreePanel::Promo);
    case EQuestObjectivesType::ItemLevelUp:
    case EQuestObjectivesType::Equip:
    case EQuestObjectivesType::ItemAwakeningUp: return FindItems(dynamic_cast<const ItemQuestObjectives&>(objectives));
    case EQuestObjectivesType::World: return FindWorld(dynamic_cast<const WorldQuestObjectives&>(objectives));
    case EQuestObjectivesType::ChestOpen: return {HomeMenu::Chest, ChestPanel::Equipment};
    case EQuestObjectivesType::EnemyCollection: return {HomeMenu::DeathTree, DeathTreePanel::Collection};
    default: return {};
    }
}

static Routine MainMenuRoutine(Place place) {
    co_await Until([] { return GameUi::Get().IsGameShown(); });
    GameUi::Get().OpenHomeMenu(place.menu);
    while (!GameUi::Get().ChooseHomeMenuTab(place.menu, place.tab, place.subTab)) co_await NextFrame();
}

static Routine SubMenuRoutine(std::string_view menuName) {
    co_await Until([] { return GameUi::Get().IsGameShown(); });
    GameUi::Get().PressSideMenu(menuName);
}

std::unique_ptr<QuestNavigation> QuestNavigation::NewInstance(const QuestObjectives& objectives) {
    switch (objectives.GetType()) {
    case EQuestObjectivesType::Enhancement:
    case EQuestObjectivesType::Stat:
    case EQuestObjectivesType::ItemLevelUp:
    case EQuestObjectivesType::Equip:
    case EQuestObjectivesType::ChestOpen:
    case EQuestObjectivesType::World:
    case EQuestObjectivesType::PromoAbility:
    case EQuestObjectivesType::ItemAwakeningUp:
    case EQuestObjectivesType::EnemyCollection:
    case EQuestObjectivesType::Booster: return std::make_unique<QuestNavigation>(objectives);
    default: return nullptr;
    }
}

void QuestNavigation::Navigate() const {
    running->Stop();
    const Place place = FindPlace(_objectives);
    if (_objectives.GetType() == EQuestObjectivesType::Booster) *running = ApplicationManager::GetInstance().StartRoutine(SubMenuRoutine(BoosterMenu));
    else if (place.menu >= 0) *running = ApplicationManager::GetInstance().StartRoutine(MainMenuRoutine(place));
}
