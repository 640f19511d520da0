/*
 * Writes a tiny game as JSON and plays it frame by frame, for the tests of stages to build on. The
 * constructor writes the content and the server's record of the player; a derived class or a test
 * may write the same files again, as long as it does so before Play(), which starts the engine and
 * loads the stage the record names. From then on the helpers reach the running game through its
 * singletons. Enemies fall by Kill() or Clear(), and time passes by the engine's frames.
 */
#pragma once

#include "battle/entities/World.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/game/GameSceneController.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldManager.h"
#include "tests/battle/UnitTest.h"

#include <fmt/format.h>

/// Worlds as small as they get: "grave" has the normal steps 1 to 10, "peak" 11 to 20 once the tenth is cleared, and
/// "pit" is a dungeon of three steps that may be entered twice a day. A wander step takes 3 kills, a rush 4 and a boss.
/// The hero harms nobody; a test says who falls.
class StageTest : public ProgressTest {
protected:
    // These become the first block of a guid, so 0x10 is "00000010-0000-...". The world groups in
    // WriteWorlds() use 00000030 and 00000031, which a new id should leave alone.
    static constexpr uint32_t Gold = 1, Grave = 0x10, Peak = 0x11, Pit = 0x12;
    static constexpr uint32_t GraveStage = 0x20, PeakStage = 0x21, PitStage = 0x22;

    StageTest() {
        engine.GetClasses().Add<PlainAnimator>();
        // A world names its level by label: "Hill" leads to levels/hill. Another level needs an
        // entry here as well as its file.
        WriteContent("labels.json", R"({"Managers": ["managers"], "World": ["world"], "Data": ["data/"], "Swamp": ["levels/swamp"], "Hill": ["levels/hill"]})");
        WriteManagers("{}");
        for (const char* level : {"swamp", "hill"}) {
            WriteContent(fmt::format("levels/{}.json", level), R"({"class": "Level", "children": [{"name": "Scene", "GameSceneController": {"world": "Field"}}, {"name": "Field", "World": {}}]})");
        }
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "WorldPlayer": {}, "PlainAnimator": {}, "EmptyDamageable": {}, "HeroMovement": {}})");
        // Both are alike but for the name, so a wave can tell which of its enemies it took while
        // the numbers stay the same.
        for (const char* enemy : {"ghoul", "bat"}) {
            WriteContent(fmt::format("data/{}.json", enemy), R"({"class": "Prefab", "tag": "Enemy", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 100}}},
                "PlainAnimator": {}, "Damageable": {}})");
        }
        WriteContent("data/gold.json", fmt::format(R"({{"class": "CurrencyData", "guid": "{}"}})", MakeGuid(Gold)));
        WriteContent("data/waves.json", R"({"class": "NormalStageWaveGenerator", "enemies": [{"spawn": {"referenceGo": "data/ghoul"}}, {"spawn": {"referenceGo": "data/bat"}}],
            "wanderGoalKillCounts": [3], "wanderMaxUnitCount": 6, "wanderSubWaves": [{"interval": 0.5, "units": [{"unitType": "Default", "spawn": {"referenceGo": "data/ghoul"}}]}],
            "rushGoalUnitCount": 4, "rushSubWaves": [{"interval": 0.5, "units": [{"unitType": "Default", "spawn": {"referenceGo": "data/ghoul"}}]}],
            "rushBossSubWave": {"units": [{"unitType": "Large", "spawn": {"referenceGo": "data/ghoul"}}]}})");
        WriteContent("data/crowd.json", R"({"class": "DungeonStageWaveGenerator", "waveType": "DungeonWave", "goalUnitCount": 5, "enemies": [{"spawn": {"referenceGo": "data/bat"}}],
            "subWaves": [{"units": [{"unitType": "Default", "spawn": {"referenceGo": "data/bat"}}]}]})");
        // 2 gold more with each step.
        WriteContent("data/pay.json", R"({"class": "StageRewardGenerator", "RewardTag": "NormalStage", "stageRewards": [
            {"stageRewardType": "Instant", "instantReward": {"rewardItem": "data/gold", "rewardAmount": {"IncreaseValue": 2}}}]})");
        WriteWorld("grave", Grave, "Normal", 0, "Swamp", R"({})", MakeStage(GraveStage, "Normal", 1, 10, R"("waveGenerator": "data/waves", "timer": 20)"));
        WriteWorld("peak", Peak, "Normal", 1, "Hill", R"({"unlockType": "Stage", "goals": [10]})", MakeStage(PeakStage, "Normal", 11, 20, R"("waveGenerator": "data/waves", "timer": 20)"));
        // What concerns the steps goes into the stage, and the limit on entering goes into the
        // world, as the last argument.
        WriteWorld("pit", Pit, "Daily", 0, "Hill", R"({})", MakeStage(PitStage, "Dungeon", 1, 3, R"("waveGenerator": "data/crowd", "timer": 30, "consumeEnterOnStart": true)"),
                   R"("enterLimitation": "DailyLimited", "maxEnter": 2, "canSkip": true)");
        WriteWorlds({"grave", "peak", "pit"});
        server.worlds.lastProgressWorldId = Grave;
        server.stages.settings.stageMode = 2;
    }
    ~StageTest() override {
        // This runs before the base classes are destroyed, so the game is unloaded while the
        // engine is still there. A test that only checks content may have no GameManager at all.
        if (GameManager::HasInstance()) GameManager::GetInstance().UnloadGame();
    }

    // Takes the StageManager's settings as a JSON object and writes the whole file anew, so a test
    // can call it again with others.
    void WriteManagers(const std::string& stageManager) {
        WriteContent("managers.json", R"({"class": "Level", "children": [{"name": "Managers", "AddressablesManager": {}, "StageManager": )" + stageManager + R"(, "ApplicationManager": {"settings": {"class": "ApplicationSettings"}},
            "PoolManager": {"settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}},
            "GameManager": {"gameData": {"class": "GameData", "globalGameData": {"class": "GlobalGameData"}}}}]})");
    }

    static std::string MakeGuid(uint32_t id) { return fmt::format("{:08x}-0000-0000-0000-000000000000", id); }

    // The text in "more" is pasted in behind a comma: it must not begin with one, and it must not
    // be empty. Gold from data/pay is the reward unless "more" contains a stageRewardGenerator;
    // that is looked for in the text, so that the key isn't written twice.
    static std::string MakeStage(uint32_t id, const char* type, int32_t start, int32_t end, const std::string& more) {
        return fmt::format(R"({{"class": "StageGenerator", "stageSettings": {{"id": "{}", "stageType": "{}", "startStep": {}, "endStep": {},
            "playerSpawn": {{"entitySpawn": {{"referenceGo": "data/hero"}}}}, {}{}}}}})",
                           MakeGuid(id), type, start, end, more, (more.find("stageRewardGenerator") != std::string::npos) ? "" : R"(, "stageRewardGenerator": "data/pay")");
    }

    // The lock is pasted between brackets: "{}" makes one lock with default values, "{}, {}" makes
    // two. The group serves as tag and as group name. Here "more" adds fields to the world itself
    // and, unlike in MakeStage(), may be empty, since its comma is written only when something
    // follows.
    void WriteWorld(const char* name, uint32_t id, const char* group, int32_t order, const char* level, const char* lock, const std::string& stage, const std::string& more = "") {
        WriteContent(fmt::format("data/{}.json", name),
                     fmt::format(R"({{"class": "WorldData", "guid": "{}", "tag": "{}", "worldEnterGroupName": "{}", "orderInType": {}, "locks": [{}], "stageGenerators": [{}],
                         "addressablesLoadArgsList": [{{"loadLevelArgs": {{"key": "{}", "mode": "Additive", "activateOnLoad": true}}}}]{}{}}})",
                                 MakeGuid(id), group, group, order, lock, stage, level, more.empty() ? "" : ", ", more));
    }

    // The names are those given to WriteWorld(): "grave" and "peak" become "data/grave",
    // "data/peak". With another file name several lists can exist side by side.
    void WriteWorlds(const std::vector<std::string>& names, const std::string& file = "data/worlds") {
        std::string worlds;
        for (const std::string& name : names) worlds += (worlds.empty() ? "\"data/" : ", \"data/") + name + "\"";
        WriteContent(file + ".json", fmt::format(R"({{"class": "WorldManagerSettings", "worlds": [{}], "worldGroups": [
            {{"id": "00000030-0000-0000-0000-000000000000", "groupName": "Normal"}}, {{"id": "00000031-0000-0000-0000-000000000000", "groupName": "Daily"}}]}})", worlds));
    }

    /// The player is in his last world, and plays.
    void Play() {
        Start();
        GameManager::GetInstance().Setup();
        const WorldProgresses& worlds = GetUser().GetWorldProgresses();
        WorldProgress* world = worlds.GetLastProgressWorld();
        // The step comes from the server's record: with a lastStep of 5 for GraveStage, play
        // begins at step 5. Whoever wants another step sets it before calling Play().
        const int32_t step = GetUser().GetStageProgresses().GetStageProgress(world->GetStageId())->GetLastStep();
        // The load has to be finished before the next lines, because GetStage() dereferences the
        // current stage.
        Finish(GetManager().ForceLoadStageAsync(world, true, false, worlds.GetLastProgressStageDifficulty(), step));
        GameManager::GetInstance().GetGame()->Run();
        GetStage().StartStage();
    }

    StageManager& GetManager() { return StageManager::GetInstance(); }
    // Needs a loaded stage. Ask again after a step has been cleared, for another stage may have
    // taken its place.
    Stage& GetStage() { return *GetManager().GetCurrentStage(); }
    // Goes the player's way, unlike the forced load in Play(), and hands back the result, so that
    // a test can also expect a refusal. The difficulty is 0.
    TryResult Load(uint32_t worldId, int32_t step) { return Finish(GetManager().LoadStageAsync(GetUser(), worldId, 0, step)); }
    StageProgress& GetProgress(uint32_t stageId) { return *GetUser().GetStageProgresses().GetStageProgress(stageId); }
    int64_t GetGold() { return GetInventory().GetItemById(Gold)->GetAmount(); }

    // The list is a copy, so enemies may fall while a test walks through it. The pointers
    // themselves are borrowed from the world; fetch them anew after frames have run.
    static std::vector<WorldEnemy*> GetEnemies() {
        std::vector<WorldEnemy*> enemies;
        for (WorldGameEntity* entity : GameSceneController::GetInstance().GetWorld().GetGameEntityAll()) {
            if (auto* enemy = dynamic_cast<WorldEnemy*>(entity)) enemies.push_back(enemy);
        }
        return enemies;
    }
    /// The oldest falls; false when nobody is there.
    static bool Kill() {
        const std::vector<WorldEnemy*> enemies = GetEnemies();
        if (enemies.empty()) return false;
        // No frame is needed for the fallen to leave the list; loops such as "while (Kill()) {}"
        // would not end otherwise.
        enemies.front()->GetDamageable()->Dead();
        return true;
    }
    /// Until another stage has come.
    void Clear() {
        // A new stage is told by its address. Nobody is killed while one is loading, nor once the
        // new one is there, so its enemies are left whole for the test. After 2000 frames the loop
        // gives up without a word; the caller has to check which step was reached.
        const Stage* stage = &GetStage();
        for (int i = 0; i < 2'000 && (GetManager().GetCurrentStage() == stage || GetManager().IsStageLoading()); ++i) {
            engine.RunFrame();
            if (!GetManager().IsStageLoading() && GetManager().GetCurrentStage() == stage) Kill();
        }
    }
};
