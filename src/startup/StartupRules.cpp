#include "startup/StartupRules.h"

#include "app/ApplicationSettings.h"
#include "battle/game/Game.h"
#include "battle/game/GameData.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "content/menus/MenuCollectionData.h"
#include "content/quests/QuestNavigation.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"
#include "records/values/ObjectFactory.h"
#include "stages/worlds/WorldData.h"
#include "startup/VT_EntryLoader.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/screens/UIManager.h"

#include <algorithm>

static void CheckLoader(const VT_EntryLoader& loader) {
    const std::string& file = loader.GetPath();
    ContentRules::CheckCommonLevels(file, loader.GetCommonLoadArgs());
    for (const auto levels : {loader.GetCommonLoadArgs(), loader.GetUIGameLoadArgs(), loader.GetTutorialLoadArgs()}) ContentRules::CheckLevels(file, levels);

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
    for (const SkeletonAnimation* figure : prefab.GetRoot().GetComponentsBelow<SkeletonAnimation>()) {
        if (const std::string problem = figure->FindProblem(); !problem.empty()) Assets::Get().Report(file, figure->GetObject().GetPath() + "/SkeletonAnimation", problem);
    }
}

/// Only the first would be led. A copy can't lose the attack of its prefab.
static void CheckUnits(const std::string& file, const Prefab& prefab) {
    for (const WorldUnit* unit : prefab.GetRoot().GetComponentsBelow<WorldUnit>()) {
        if (unit->GetObject().GetComponents<IAttack>().size() > 1) {
            Assets::Get().Report(file, unit->GetObject().GetPath(), "has two attacks, and only the first strikes: begin with units/unit, which has none");
        }
    }
}

static void CheckMenus(const MenuCollectionData& menus) {
    for (const std::string& name : QuestPlace::GetMenuNames()) {
        const bool isThere = std::ranges::any_of(menus.GetMenuSettingsAll(), [&](const MenuSettings& menu) { return menu.localizedName.str == name; });
        ContentRules::Require(menus, isThere, "idToMenuSettings", "quests lead to \"" + name + "\", which isn't there");
    }
}

/// With no such game, no start button would come.
static void CheckGame(const GameData& data) {
    ContentRules::Require(data, ObjectFactory::GetNewObjectDelegate<Game>(data.GetGameClassName()), "gameClassName", "there is no game of the class \"" + data.GetGameClassName() + "\"");
}

void CheckStartupRules() {
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* loader = dynamic_cast<const VT_EntryLoader*>(asset)) CheckLoader(*loader);
        if (const auto* game = dynamic_cast<const GameData*>(asset)) CheckGame(*game);
        if (const auto* menus = dynamic_cast<const MenuCollectionData*>(asset)) CheckMenus(*menus);
        if (const auto* prefab = dynamic_cast<const Prefab*>(asset)) {
            CheckCovers(entry->path, *prefab);
            CheckFigures(entry->path, *prefab);
            CheckUnits(entry->path, *prefab);
        }
        if (const auto* settings = dynamic_cast<const ApplicationSettings*>(asset)) {
            ContentRules::CheckStaysOnClear(entry->path, "powerSavePopupSpawn", settings->GetPowerSavePopupSpawn());
            ContentRules::CheckStaysOnClear(entry->path, "unscaledTimeMessageSpawn", settings->GetUnscaledTimeMessageSpawn());
        }
    }
}
