/*
 * Builds the content and the running engine that tests of worlds, addressables and pools start
 * from. The constructor registers the classes, writes and opens the files, then loads the Common
 * level and runs a frame; GetAddressables and GetPools rely on the managers in that level. The
 * members graveyard and swamp are ready-made load arguments, and Finish drives a task by running
 * frames. Relics enter a static collection when they are loaded and leave it when they are
 * unloaded.
 */
#pragma once

#include "engine/core/JsonFields.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/addressables/Collection.h"
#include "framework/entities/EntityManager.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/entities/PoolManager.h"
#include "framework/entities/WorldEntity.h"
#include "framework/RegisterFramework.h"
#include "tests/support/EngineTest.h"

/// Data that can be found by its id while a level holds it.
class Relic final : public Asset, public ICollectable {
public:
    // Static, so relics of both worlds meet in the same collection. Loading and unloading have to
    // come in pairs, or a relic that is gone would still be found.
    inline static SharedState<CollectionT<Relic>> relics;

    uint32_t GetId() const override { return GetShortId(); }
    void OnLoaded() const override { relics->Add(*this); }
    void OnUnloaded() const override { relics->Remove(*this); }
};

/// Two worlds that share some relics, a few kinds of ghouls, and the managers in a level that stays.
class WorldTest : public EngineTest {
protected:
    WorldTest() {
        RegisterFramework(engine.GetClasses());
        engine.GetClasses().Add<Relic>();
        // The bell is in both data labels, so it is what the two worlds share. The entry that ends
        // in a slash stands for the folder with the ghouls written below.
        WriteContent("labels.json", R"({"Common": ["levels/common"], "Graveyard": ["levels/graveyard"], "Swamp": ["levels/swamp"],
            "GraveyardData": ["relics/skull", "relics/bell"], "SwampData": ["relics/bell", "relics/frog", "ghouls/"]})");
        WriteContent("levels/common.json", R"({"class": "Level", "children": [{"name": "Managers", "components": [
            {"class": "AddressablesManager"},
            {"class": "PoolManager", "settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}}]}]})");
        WriteContent("levels/graveyard.json", R"({"class": "Level", "children": [{"name": "Ground"}, {"name": "Tree"}]})");
        WriteContent("levels/swamp.json", R"({"class": "Level", "children": [{"name": "Mud"}]})");
        WriteContent("relics/skull.json", R"({"class": "Relic", "guid": "00000001-0000-0000-0000-000000000000"})");
        WriteContent("relics/bell.json", R"({"class": "Relic", "guid": "00000002-0000-0000-0000-000000000000"})");
        WriteContent("relics/frog.json", R"({"class": "Relic", "guid": "00000003-0000-0000-0000-000000000000"})");
        // These three differ in their pool settings: ghoul asks for 3 objects at the start,
        // banshee is persistent, and ferryman also has dontDestroyOnClear set.
        WriteGhoul("ghoul", R"("entityPoolArgs": {"initialPoolSize": 3})");
        WriteGhoul("banshee", R"("entityPoolArgs": {"isPersistent": true})");
        WriteGhoul("ferryman", R"("entityPoolArgs": {"isPersistent": true, "dontDestroyOnClear": true})");
        // These two call each other.
        WriteGhoul("summoner", R"("childPoolPresets": [{"referenceGo": "ghouls/summoned"}, {"referenceGo": "ghouls/ghoul"}])");
        WriteGhoul("summoned", R"("childPoolPresets": [{"referenceGo": "ghouls/summoner"}])");
        OpenContent();
        engine.GetLevels().Load("Common", ELevelMode::Additive);
        engine.RunFrame();
    }

    void WriteGhoul(const std::string& name, const std::string& fields) {
        // The fields go behind a comma inside the WorldEntity object, so they have to be one or
        // more JSON fields without braces around them. An empty text would leave broken JSON.
        WriteContent("ghouls/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + R"(", "components": [{"class": "WorldEntity", )" + fields + "}]}");
    }

    AddressablesManager& GetAddressables() { return AddressablesManager::GetInstance(); }
    PoolManager& GetPools() { return PoolManager::GetInstance(); }

    static AddressablesLoadArgs MakeArgs(const std::string& level, std::vector<std::string> labels, bool isActiveLevel) {
        AddressablesLoadArgs args;
        // The flag is put in as the bare word true or false, without quotes, to be read as a JSON
        // boolean.
        FromJson(R"({"loadLevelArgs": {"key": ")" + level + R"(", "mode": "Additive", "activateOnLoad": true, "isActiveLevel": )" +
                     (isActiveLevel ? "true" : "false") + "}}", args);
        args.loadAssetsArgsList = {{std::move(labels), EMergeMode::Union}};
        return args;
    }
    // Both are initialized before the constructor's body runs, so they can't depend on the content
    // it opens; they hold just the names of levels and labels.
    const AddressablesLoadArgs graveyard = MakeArgs("Graveyard", {"GraveyardData"}, true);
    const AddressablesLoadArgs swamp = MakeArgs("Swamp", {"SwampData"}, true);

    // The ghoul has to be among the opened content, since the result of Find is dereferenced at
    // once.
    AssetLink<Prefab> GetLink(const std::string& ghoul) { return {engine.GetAssets().Find("ghouls/" + ghoul)->guid}; }

    /// Runs frames until the task has ended.
    template <class T>
    void Finish(const Task<T>& task) {
        for (int i = 0; i < 100 && task.IsRunning(); ++i) engine.RunFrame();
        // A task that hangs fails here after 100 frames instead of blocking the run. The assertion
        // leaves only Finish; the calling test goes on.
        ASSERT_FALSE(task.IsRunning());
    }
};
