/*
 * Sets up a level with a world, cameras, input and a GameManager, all from files written on the
 * spot, so that battle tests need no content of the game. The constructor registers classes,
 * writes the files, loads the level and prepares where the player appears. A test then calls Play
 * for a running game and Spawn for its units. Their stats are plain ones, with the health that
 * their file gives.
 */
#pragma once

#include "battle/entities/World.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/game/ILoadedWorld.h"
#include "battle/RegisterBattle.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"
#include "engine/animation/RegisterAnimation.h"
#include "engine/physics/RegisterPhysics.h"
#include "engine/render/RegisterRender.h"
#include "progression/stats/HeroStats.h"
#include "tests/framework/WorldTest.h"
#include "tests/support/RecordingUi.h"

/// A unit as small as they get: its file says how much health it has.
class PlainUnit : public WorldUnit {
public:
    IUnitStats* GetUnitStats() const override { return _stats.get(); }
    HeroStats& GetStats() const { return *_stats; }

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override {
        // The stats have to be there, with their health, before the base is initialized, since
        // from then on GetUnitStats may be asked for them. Each call makes new ones, so pointers
        // to the earlier ones no longer hold.
        _stats = std::make_unique<HeroStats>();
        _stats->Health = _health;
        // Named in full, this runs the version of UnitStats, whatever HeroStats has of its own.
        _stats->UnitStats::Initialize();
        WorldUnit::Initialize(instanceId, game, args);
    }
    void Fields(FieldVisitor& fields) override {
        WorldUnit::Fields(fields);
        // A file that doesn't mention it leaves the 1000.
        fields("health", _health);
    }

private:
    int64_t _health = 1000;
    std::unique_ptr<HeroStats> _stats;
};

class TestHero final : public PlainUnit, public IPlayerGo {
public:
    SceneObject& GetUnitObject() const override { return GetObject(); }
    // The test's hero has stats but no Hero behind them; whoever needs one fails loudly.
    Hero& GetHero() const override { throw std::logic_error("Nobody is signed in"); }
    HeroStats& GetHeroStats() const override { return GetStats(); }
};

/// A level with a field, and a few who can fight on it: "knight", who does nothing, "phoenix", who rises once, "hero".
class BattleTest : public WorldTest {
protected:
    /// `more` are files that are there when the level is loaded.
    explicit BattleTest(const std::map<std::string, std::string>& more = {}) {
        // Classes come first: the level and the units name them in their files.
        RegisterAnimation(engine.GetClasses());
        RegisterPhysics(engine.GetClasses());
        RegisterRender(engine.GetClasses());
        RegisterBattle(engine.GetClasses());
        engine.GetClasses().Add<PlainUnit>();
        engine.GetClasses().Add<TestHero>();
        WriteContent("flash.json", R"({"class": "Material", "isFlat": true})");
        WriteContent("ghouls/spark.json", R"({"class": "Prefab", "VFX": {}})");
        WriteContent("ghouls/ember.json", R"({"class": "Prefab", "VFX": {"duration": 0, "destroyOnDisable": true}})");
        WriteUnit("knight", "PlainUnit", R"("Damageable": {"hitVFXSpawn": {"referenceGo": "ghouls/spark"}})");
        WriteUnit("phoenix", "PlainUnit", R"("ExtendableDamageable": {"canRevive": true, "maxRevive": 1, "isShieldable": true})");
        WriteUnit("hero", "TestHero", R"("Damageable": {})");
        // Tests of the input count on these numbers: the camera starts at a size of 8, may zoom
        // between 4 and 10, and moves at most 2 sideways and 5 up or down.
        WriteContent("levels/swamp.json", R"({"class": "Level", "children": [
            {"name": "Scene", "GameSceneController": {"world": "World", "cameras": "Rig"}},
            {"name": "World", "World": {}},
            {"name": "Rig", "Cameras": {}, "children": [{"name": "Camera", "Camera": {"orthographicSize": 8},
                "CameraController": {"boundMin": [-2, -5, -10], "boundMax": [2, 5, -10], "zoomMinSize": 4, "zoomMaxSize": 10}}]},
            {"name": "Input", "InputManager": {"settings": {"class": "InputSettings", "cameraMoveEnabled": true, "cameraMoveSensitivity": 0.01,
                "cameraZoomEnabled": true, "cameraZoomSensitivity": 0.5}}},
            {"name": "Manager", "GameManager": {"gameData": {"class": "GameData", "globalGameData": {"class": "GlobalGameData", "flashMaterial": "flash"}}}}]})");
        // Written last, so a test can replace a file from above by giving the same path.
        for (const auto& [path, text] : more) WriteContent(path, text);
        OpenContent();
        Finish(GetAddressables().LoadLevelsAsync({swamp}));
        // The manager is an object of the level, so it can't be asked for before that is loaded.
        GetManager().Setup();
        world.spawn.entitySpawn = GetSpawn("hero");
        world.spawn.position = {1.0f, 2.0f, 0.0f};
    }

    // The last argument isn't a number but a piece of JSON, the component that takes damage with
    // its name, and is put in as it stands. The health itself isn't written, so these units have
    // the usual 1000.
    void WriteUnit(const std::string& name, const std::string& className, const std::string& health) {
        WriteContent("ghouls/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + R"(", ")" + className +
                                                     R"(": {"enemyMask": "9", "overlayPoint": "Graphic"}, "CircleCollider": {}, "AnimatorWrapper": {}, )" + health +
                                                     R"(, "children": [{"name": "Graphic", "SpriteGraphic": {}, "SpriteRenderer": {}}]})");
    }

    GameManager& GetManager() { return GameManager::GetInstance(); }
    EntitySpawn GetSpawn(const std::string& name) { return EntitySpawn(GetLink(name)); }

    /// A game that runs.
    Game& Play() {
        const Task<Ref<Game>> loading = GetManager().LoadGameAsync(&world, true);
        Finish(loading);
        // The result is there only once the loading has ended, so Finish has to come first.
        loading.GetResult()->Run();
        return *loading.GetResult();
    }
    // The cast is to a reference: a name whose prefab isn't a PlainUnit throws instead of giving
    // null.
    PlainUnit& Spawn(Game& game, const std::string& name, Vec3 place = {}) { return dynamic_cast<PlainUnit&>(game.SpawnGameEntity(GetSpawn(name), place)); }

    // Lives as long as the test, since the game gets a pointer to it and GetPlayerSpawn hands out
    // a reference into it.
    struct : Lifetime, ILoadedWorld {
        WorldSpawnData spawn;
        const WorldSpawnData& GetPlayerSpawn() const override { return spawn; }
    } world;
    RecordingUi ui;
};
