/*
 * Sets up the data for stages with a death tree and gives tests short ways to the game, tree and
 * pet summoner. The constructor writes the managers, the player with its hero and tree, one pet,
 * and two worlds whose stages spawn the tree. The numbers are tied to the expectations in the
 * tests, so changing a stat here means working those out again. The accessors look everything up
 * on each call and need a game that is already running.
 */
#pragma once

#include "battle/units/IAttack.h"
#include "game/field/VT_Game.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "game/stats/DeathTreeStats.h"
#include "game/summoner/PetSummoner.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "tests/stages/StageTest.h"

/// The same worlds with a tree in them: enemies come for it, and the hero has a pet that rises from two cadavers.
class TreeStageTest : public StageTest {
protected:
    TreeStageTest() {
        // The game class must be VT_Game, or the cast in GetGame throws.
        WriteContent("managers.json", R"({"class": "Level", "children": [{"name": "Managers", "AddressablesManager": {}, "StageManager": {},
            "PoolManager": {"settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}},
            "GameManager": {"gameData": {"class": "GameData", "gameClassName": "VT_Game", "globalGameData": {"class": "GlobalGameData"}}}}]})");
        // MaxCadaver has a fraction on purpose of the limit test, which expects 7. One equipment
        // slot means that equipping a second pet replaces the first.
        WriteContent("data/player.json", R"({"class": "VT_PlayerData", "defaultDeathTree": "data/tree_data", "defaultHero": {"class": "VT_HeroData",
            "petStatusSettings": {"equipmentsSettings": {"size": 1, "maxPreset": 1, "lockSettings": [{}]}}, "baseStats": {"MaxCadaver": 7.9, "CadaverLifeSpan": 100, "CadaverSummonRate": 1,
                "PetAttackDamage": 1001, "FinalPetAttackDamage": 1, "PetDamageMultiplier": 2, "BossDamageMultiplier": 3}}})");
        WriteContent("data/tree_data.json", R"({"class": "DeathTreeData", "evolutionPresets": [{"graphic": "data/shape"}],
            "baseStats": {"Health": 1000, "MaxSoul": 100, "SoulRegen": 2, "SoulAbsorptionRate": 0.05, "EnemyHealthDecrease": 0.5}})");
        WriteContent("data/shape.json", R"({"class": "Prefab", "DeathTreeGraphic": {}, "SpriteRenderer": {}})");
        WriteContent("data/tree.json", R"({"class": "Prefab", "name": "Tree", "WorldDeathTree": {}, "PlainAnimator": {}, "ExtendableDamageable": {}})");
        // With no summon delay a pet rises as soon as there are enough cadavers, so tests can look
        // for it after 0.6 seconds.
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "VT_WorldPlayer": {}, "PlainAnimator": {}, "EmptyDamageable": {}, "HeroMovement": {},
            "PetSummoner": {"cadaverSpawn": {"referenceGo": "data/cadaver"}, "petSummonDelay": 0}})");
        WriteContent("data/cadaver.json", R"({"class": "Prefab", "WorldCadaver": {}})");
        WriteContent("data/rat.json", R"({"class": "Prefab", "name": "Rat", "WorldPet": {}, "PlainAnimator": {}})");
        // The 7 in goals and at the head of the guid is the item id under which tests unlock and
        // equip the rat. One summoning costs two cadavers and brings 1 + 2 * steps rats: one
        // without soul, five for two steps, seven for the most allowed, three.
        WriteContent("data/rat_data.json", R"({"class": "PetData", "guid": "00000007-0000-0000-0000-000000000000", "petType": "Normal", "summonCost": {"cadaver": 2},
            "lockSettings": {"unlockType": "ItemHolding", "goals": [7], "itemAmount": 1}, "evolutionPresets": [{"spawn": {"referenceGo": "data/rat"},
            "baseStats": {"PctDamage": 1.5, "LifeSpan": 5, "SoulCost": 10, "MaxSoulCostStep": 3}, "soulConsume": "Summon", "summonCount": {"baseValue": 1, "soulBuffValue": 2}}]})");
        // Replaces the first match of the 14 letters of StageGenerator, so the class name must
        // come before any other use of that word in the text. If there is none, replace throws
        // std::out_of_range.
        const auto withTree = [](std::string stage) { return stage.replace(stage.find("StageGenerator"), 14, "VT_StageGenerator"); };
        // Pasted in front of the wave settings, and therefore ends in a comma.
        const std::string tree = R"("deathTreeSpawn": {"entitySpawn": {"referenceGo": "data/tree"}}, )";
        WriteWorld("grave", Grave, "Normal", 0, "Swamp", "{}", withTree(MakeStage(GraveStage, "Normal", 1, 10, tree + R"("waveGenerator": "data/waves", "timer": 20)")));
        WriteWorld("pit", Pit, "Daily", 0, "Hill", "{}", withTree(MakeStage(PitStage, "Dungeon", 1, 3, tree + R"("waveGenerator": "data/crowd", "timer": 30)")));
        // Enemies have 80 health, which the tree's 0.5 brings down to the 40 that the tests
        // expect. The goal of 100 kills is far beyond what a test kills, so the stage stays in its
        // wandering phase.
        WriteContent("data/waves.json", R"({"class": "VT_NormalStageWaveGenerator", "enemies": [{"spawn": {"referenceGo": "data/ghoul"},
            "statType": "Default", "defaultOverrideStats": {"stepHealth": {"BaseValue": 80}}}], "wanderGoalKillCounts": [100],
            "wanderSubWaves": [{"interval": 0.5, "units": [{"unitType": "Default", "spawn": {"referenceGo": "data/ghoul"}}]}],
            "rushSubWaves": [{"units": [{"unitType": "Default", "spawn": {"referenceGo": "data/ghoul"}}]}],
            "rushBossSubWave": {"units": [{"unitType": "Large", "spawn": {"referenceGo": "data/ghoul"}}]}})");
    }

    VT_Game& GetGame() { return dynamic_cast<VT_Game&>(*GameManager::GetInstance().GetGame()); }
    // The tree is spawned with its stage, so ask again after a change of world or a lost stage
    // instead of keeping the reference.
    WorldDeathTree& GetTree() { return *GetGame().GetDeathTree(); }
    // Throws std::bad_cast if the local player is not a VT_WorldPlayer.
    PetSummoner& GetSummoner() { return dynamic_cast<VT_WorldPlayer&>(*GetGame().GetLocalPlayer()).GetPetSummoner(); }
    /// How many things of this name are on the field.
    static int Count(std::string_view name) {
        int count = 0;
        for (const WorldGameEntity* entity : GameSceneController::GetInstance().GetWorld().GetGameEntityAll()) count += entity->GetObject().GetName() == name;
        return count;
    }
};
