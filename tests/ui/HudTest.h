/*
 * Builds a battle screen from the game's own layouts, with small units, skills and quests written
 * for the tests, and gives helpers to find, read and tap its widgets. The constructor writes all
 * content first, then starts the engine, and only then makes the camera, the interface and the
 * screen and adds the user. No game is loaded at the end: the tests call BattleUi's OnGameLoaded
 * themselves, as the screen rests until then.
 */
#pragma once

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "progression/items/ItemManager.h"
#include "tests/battle/UnitTest.h"

/// The screen over a battle, with the game's own layouts.
class HudTest : public UnitTest {
protected:
    /// `content`: more files, or others in place of the game's own.
    explicit HudTest(const std::vector<std::pair<std::string, std::string>>& content = {}) {
        engine.GetAssets().Open(Assets::FindFolder());
        WriteContent("data/player.json", R"({"class": "VT_PlayerData", "defaultHero": "data/hero", "defaultDeathTree": "data/tree"})");
        WriteContent("data/ghoul.json", R"({"class": "Prefab", "name": "Ghoul", "components": [
            {"class": "WorldEnemy", "overlayPoint": ".", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 100}}}, {"class": "Damageable"}, {"class": "PlainAnimator"}]})");
        WriteContent("data/player_unit.json", R"({"class": "Prefab", "name": "Player", "components": [{"class": "WorldPlayer", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "EmptyDamageable"}, {"class": "EmptyAttack"}, {"class": "HeroSkillCaster"}]})");
        // The id is the last of the guid's first eight digits, so the skills are 00000001 and
        // 00000002.
        for (const char id : {'1', '2'}) {
            WriteContent(std::string("data/skill") + id + ".json", std::string(R"({"class": "SkillData", "guid": "0000000)") + id + R"(-0000-0000-0000-000000000000", "icon": "art/icons/fire",
                "skillType": "Active", "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "baseStats": {"CooldownTime": 3}})");
        }
        WriteContent("data/quests.json", R"({"class": "QuestSettings", "localizedName": {"str": "QuestContent"}, "guideQuests": [
            {"type": "Guide", "objectivesData": {"type": "Level", "targetTag": "Hero", "targetId": 1, "maxProgress": 2}, "rewards": {"rewards": [{"item": "data/items/gold", "valueType": "Flat", "amount": 5}]}},
            {"type": "Guide", "objectivesData": {"type": "SkillAuto", "maxProgress": 1}}]})");
        server.contents.quests.guideQuestId = 1;
        WriteContent("application.json", R"({"class": "Prefab", "ApplicationManager": {"settings": {"class": "ApplicationSettings"}}})");
        // The game's screen with one more tab in its home menu, which opens the gallery's dialogs.
        WriteContent("hud_with_menu.json", R"({"class": "Prefab", "prefab": "ui/hud/screen", "children": [{"name": "Front", "children": [{"name": "SafeArea", "children": [
            {"name": "Menu", "children": [{"name": "Tabs", "children": [{"name": "Pets", "UIGame_HomeMenu": {"popupSpawn": {"referenceGo": "dev/gallery/dialogs_menu"}}}]}]}]}]}]})");
        // Written after the files above, so that a test can replace those too, and before Start.
        for (const auto& [path, text] : content) WriteContent(path, text);
        Start();
        ItemManager::InitializeInstance(engine.GetAssets().Require<ItemManagerSettings>("data/settings/items"));
        // Health bars are placed through the main camera, so there must be one in the scene.
        engine.GetScene().MakeObject("Camera").AddComponent<Camera>();
        Instantiate(engine.GetAssets().Require<Prefab>("ui/interface"));
        hud = &Instantiate(engine.GetAssets().Require<Prefab>("hud_with_menu"));
        game.AddUser(&GetUser());
        engine.RunFrame();
    }

    // Searches below the screen's root. The path must exist, since the result is dereferenced.
    SceneObject& Find(std::string_view path) { return *Ref<SceneObject>(hud->FindPath(path)); }
    template <class T>
    T& Get(std::string_view path) {
        return *Ref<T>(Find(path).GetComponent<T>());
    }
    const std::string& GetText(std::string_view path) { return Get<Label>(path).GetText(); }

    // Taps a place on the screen and not the widget itself. The layout is arranged first so that
    // the place is up to date, and it is worked out once, so the release comes where the press was
    // even if the widget has moved. Each event gets its own frame, so that a press is handled
    // before its release.
    void Tap(const SceneObject& widget) {
        engine.GetInterface().Arrange();
        const Vec2 place = engine.GetInterface().GetPixels(RectTransform::Of(widget)).GetCenter();
        for (const EInput kind : {EInput::PointerDown, EInput::PointerUp}) {
            engine.GetInput().Push({.kind = kind, .pointer = 1, .position = place});
            engine.RunFrame();
        }
    }
    void Tap(std::string_view path) { Tap(Find(path)); }

    // The root that Find starts from, set at the end of the constructor; popups are looked for
    // through UIManager instead.
    Ref<SceneObject> hud;
};
