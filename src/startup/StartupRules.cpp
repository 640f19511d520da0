/*
 * Walks over the assets once, finds out by dynamic_cast what each one is, and hands it to the
 * checks for its type. Findings go to Assets::Report, directly or through ContentRules, and the
 * walk goes on after them, so one run can show many problems. Some checks look for a counterpart
 * in other assets, such as the item behind an id, and walk over the entries again for it, through
 * IsAny or a loop of their own. All of it needs the asset entries to be listed already.
 */
#include "startup/StartupRules.h"

#include "app/ApplicationSettings.h"
#include "battle/game/Game.h"
#include "battle/game/GameData.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldHero.h"
#include "battle/units/WorldUnit.h"
#include "content/menus/MenuCollectionData.h"
#include "content/quests/QuestNavigation.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Texts.h"
#include "framework/ContentRules.h"
#include "game/VT_InitialGameState.h"
#include "progression/equipment/CostumeData.h"
#include "progression/items/InventoryItemData.h"
#include "records/values/ObjectFactory.h"
#include "stages/worlds/WorldData.h"
#include "startup/VT_EntryLoader.h"
#include "ui/menus/ranks/UIRankMenu.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/screens/UIManager.h"

#include <algorithm>
#include <functional>

static void CheckLoader(const VT_EntryLoader& loader) {
    const std::string& file = loader.GetPath();
    ContentRules::CheckCommonLevels(file, loader.GetCommonLoadArgs());
    // The three lists are checked one by one, so a problem is looked for within each list and not
    // across them.
    for (const auto levels : {loader.GetCommonLoadArgs(), loader.GetUIGameLoadArgs(), loader.GetTutorialLoadArgs()}) ContentRules::CheckLevels(file, levels);

    // The world in which a new player's state says he was last is the one he begins in. The search
    // returns at the first WorldData with that id, so the report below is reached only when none
    // has it.
    const uint32_t firstWorld = loader.GetInitialGameState().worlds.lastProgressWorldId;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* world = dynamic_cast<const WorldData*>(Assets::Get().Load(*entry));
        if (world && world->GetId() == firstWorld) return;
    }
    Assets::Get().Report(file, "initialGameState", "a new player would begin in a world that isn't there");
}

/// All of these are on screen while the pools are cleared.
static void CheckCovers(const std::string& file, const Prefab& prefab) {
    for (const UIManager* manager : prefab.GetRoot().GetComponentsBelow<UIManager>()) ContentRules::CheckStaysOnClear(file, "loadingSpawn", manager->GetLoadingSpawn());
    for (const UIMessageGenerator* messages : prefab.GetRoot().GetComponentsBelow<UIMessageGenerator>()) {
        ContentRules::CheckStaysOnClear(file, "defaultMessage", messages->GetDefaultMessage());
    }
}

static void CheckFigures(const std::string& file, const Prefab& prefab) {
    // FindProblem gives an empty text for a figure that is in order. The object's path goes into
    // the report because one prefab can hold several figures.
    for (const SkeletonAnimation* figure : prefab.GetRoot().GetComponentsBelow<SkeletonAnimation>()) {
        if (const std::string problem = figure->FindProblem(); !problem.empty()) Assets::Get().Report(file, figure->GetObject().GetPath() + "/SkeletonAnimation", problem);
    }
}

/// Only the first would be led. A copy can't lose the attack of its prefab.
static void CheckUnits(const std::string& file, const Prefab& prefab) {
    for (const WorldUnit* unit : prefab.GetRoot().GetComponentsBelow<WorldUnit>()) {
        // GetComponents looks at the unit's own object, not below it, so attacks on child objects
        // don't count here.
        if (unit->GetObject().GetComponents<IAttack>().size() > 1) {
            Assets::Get().Report(file, unit->GetObject().GetPath(), "has two attacks, and only the first strikes: begin with units/unit, which has none");
        }
    }
}

static void CheckMenus(const MenuCollectionData& menus) {
    // The comparison is exact, including upper and lower case. A menu that is renamed in the
    // collection without its name in QuestPlace is reported here.
    for (const std::string& name : QuestPlace::GetMenuNames()) {
        const bool isThere = std::ranges::any_of(menus.GetMenuSettingsAll(), [&](const MenuSettings& menu) { return menu.localizedName.str == name; });
        ContentRules::Require(menus, isThere, "idToMenuSettings", "quests lead to \"" + name + "\", which isn't there");
    }
}

/// With no such game, no start button would come.
static void CheckGame(const GameData& data) {
    // The delegate itself is the answer: it is tested but not called, so no Game is made. The
    // class must already be registered with ObjectFactory, or a correct name would be reported as
    // well.
    ContentRules::Require(data, ObjectFactory::GetNewObjectDelegate<Game>(data.GetGameClassName()), "gameClassName", "there is no game of the class \"" + data.GetGameClassName() + "\"");
}

// Whether some asset of the type Data satisfies isWanted. Assets of other types give a null cast
// and are passed over. It stops at the first match, but a question without one costs a walk over
// all entries, and CheckInitialState asks once for each item.
template <class Data>
static bool IsAny(const std::function<bool(const Data& data)>& isWanted) {
    return std::ranges::any_of(Assets::Get().GetEntries(), [&](const auto& entry) {
        const auto* data = dynamic_cast<const Data*>(Assets::Get().Load(*entry));
        return data && isWanted(*data);
    });
}

static void CheckInitialState(const VT_InitialGameState& initial) {
    for (const auto& [id, item] : initial.GetGameState().inventory.items) {
        // The init-capture gives the lambda a plain copy of the id instead of the structured
        // binding.
        const bool isThere = IsAny<InventoryItemData>([id = id](const InventoryItemData& data) { return data.GetId() == id; });
        ContentRules::Require(initial, isThere, "_gameState/inventory/items/" + std::to_string(id), "there is no such thing");
    }
}

static void CheckCostume(const CostumeData& costume) {
    const std::string& skin = costume.GetBodySkinName();
    // An empty name passes without a search, since the costume then asks for no skin. Otherwise
    // one hero with that skin is enough: the WorldHero must sit on the root of its prefab, while
    // its figure may be anywhere below. A figure without a loaded skeleton counts as not having
    // the skin.
    const bool isThere = skin.empty() || IsAny<Prefab>([&](const Prefab& prefab) {
        const WorldHero* hero = prefab.GetRoot().GetComponent<WorldHero>();
        const auto* figure = hero ? hero->GetObject().GetComponentBelow<SkeletonAnimation>() : nullptr;
        return figure && figure->GetSkeleton() && figure->GetSkeleton()->FindSkin(skin);
    });
    ContentRules::Require(costume, isThere, "skinName", "the hero has no skin \"" + skin + "\"");
}

/// Their keys are made of the boards' names.
static void CheckRankMenu(const std::string& file, const Prefab& prefab) {
    for (const UIRankMenu* menu : prefab.GetRoot().GetComponentsBelow<UIRankMenu>()) {
        for (const std::string& name : menu->GetDefaultLeaderboardNames()) {
            // Each board needs both texts, its name and its description. A board that lacks both
            // gives two reports.
            for (const std::string& key : {UIRankMenu::GetNameKey(name), UIRankMenu::GetDesKey(name)}) {
                if (!Texts::Has(key)) Assets::Get().Report(file, "UIRankMenu/defaultLeaderboardNames", "there is no text \"" + key + "\" in texts/");
            }
        }
    }
}

void CheckStartupRules() {
    for (const auto& entry : Assets::Get().GetEntries()) {
        // The casts are independent tests and not a chain of else, so an asset that fits several
        // types would get the checks of each. Where Load gives null, every cast gives null too and
        // the entry is passed over.
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* loader = dynamic_cast<const VT_EntryLoader*>(asset)) CheckLoader(*loader);
        if (const auto* game = dynamic_cast<const GameData*>(asset)) CheckGame(*game);
        if (const auto* menus = dynamic_cast<const MenuCollectionData*>(asset)) CheckMenus(*menus);
        if (const auto* prefab = dynamic_cast<const Prefab*>(asset)) {
            CheckCovers(entry->path, *prefab);
            CheckFigures(entry->path, *prefab);
            CheckUnits(entry->path, *prefab);
            CheckRankMenu(entry->path, *prefab);
        }
        if (const auto* initial = dynamic_cast<const VT_InitialGameState*>(asset)) CheckInitialState(*initial);
        if (const auto* costume = dynamic_cast<const CostumeData*>(asset)) CheckCostume(*costume);
        if (const auto* settings = dynamic_cast<const ApplicationSettings*>(asset)) {
            // Both popups can cover the screen, so they are held to the same rule as the covers in
            // prefabs.
            ContentRules::CheckStaysOnClear(entry->path, "powerSavePopupSpawn", settings->GetPowerSavePopupSpawn());
            ContentRules::CheckStaysOnClear(entry->path, "unscaledTimeMessageSpawn", settings->GetUnscaledTimeMessageSpawn());
        }
    }
}
