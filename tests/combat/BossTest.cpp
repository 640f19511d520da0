/*
 * Beats each boss at four moments of its fight and checks that nothing of it stays: no object on
 * the field, no effect on its victims and no further damage. The constructor copies the game's own
 * assets into the test folder, adds a sturdy victim and starts the engine. The test then goes
 * through the entries under units/bosses/ and repeats the same round with each. Rounds share one
 * engine, so a boss may come from the pool with traces of the round before, which is checked as
 * well.
 */
#include "battle/ai/EnemyAI.h"
#include "battle/effects/IEffectable.h"
#include "engine/scene/Scene.h"
#include "framework/entities/WorldEntity.h"
#include "progression/skills/ISkill.h"
#include "tests/combat/CombatTest.h"

/// The bosses that players meet, with all that they send.
class BossTest : public CombatTest {
protected:
    BossTest() {
        const std::filesystem::path assets = Assets::FindFolder();
        // The target folders are made first, because copying doesn't create missing parents. A
        // file that already exists there would make the copy throw.
        for (const char* folder : {"units", "skills", "art", "audio", "data/enemies", "data/items"}) {
            std::filesystem::create_directories(GetFolder() / folder);
            std::filesystem::copy(assets / folder, GetFolder() / folder, std::filesystem::copy_options::recursive);
        }
        WriteContent("labels.json", R"({"Managers": ["managers"], "World": ["world"], "Data": ["units/bosses/", "units/effects/", "skills/", "data/victim"]})");
        // A million health lets a victim outlast the blows, so that its health can still be
        // compared after the boss is gone.
        WriteContent("data/victim.json", R"({"class": "Prefab", "name": "Victim", "layer": "Friendly", "components": [
            {"class": "WorldEnemy", "enemyMask": "Enemy", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000000, "AttackDamage": 1, "MoveSpeed": 1}}},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "Damageable"}, {"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable"}]})");
        WriteContent("data/mind.json", R"({"class": "RushEnemyStateMachineGenerator", "chaseDistance": 20})");
        Start();
        *EnemyAI::GlobalStateMachineGenerator = &engine.GetAssets().Require<StateMachineGeneratorT<WorldEnemy>>("data/mind");
    }

    // Finds the prefab by its path and spawns it through its guid. The path must name an existing
    // entry, and the prefab must be a WorldEnemy, or the cast throws.
    WorldEnemy& SpawnAt(const std::string& path, Vec2 place, EUnitScaleType scale) {
        const EnemyInitializationArgs args(scale, nullptr, nullptr);
        const EntitySpawn spawn(AssetLink<Prefab>{engine.GetAssets().Find(path)->guid});
        return dynamic_cast<WorldEnemy&>(game.SpawnGameEntity(spawn, Vec3(place, 0.0f), &args));
    }

    /// The names of all that is on the field beside the victims.
    std::string ListThings() {
        // Collects names instead of a count, so that a failure tells what was left. Pooled and
        // inactive objects don't count as being on the field.
        std::string names;
        for (const auto& level : engine.GetScene().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                for (const WorldEntity* entity : root->GetComponentsBelow<WorldEntity>()) {
                    if (!entity->IsInPool() && entity->GetObject().IsActiveInTree() && entity->GetObject().GetName() != "Victim") names += entity->GetObject().GetName() + " ";
                }
            }
        }
        return names;
    }
};

TEST_F(BossTest, WhoeverIsBeatenInTheMiddleOfACastLeavesNothingBehind) {
    const Log::Capture log;
    int casts = 0;
    for (const auto& entry : engine.GetAssets().GetEntries()) {
        const std::string& path = entry->path;
        if (!path.starts_with("units/bosses/") || path == "units/bosses/boss") continue;
        // In the wind-up, with the first blow, and later.
        for (const double moment : {0.7, 1.4, 2.2, 3.2}) {
            WorldEnemy* victims[] = {&SpawnAt("data/victim", {1.2f, 0.0f}, EUnitScaleType::Default), &SpawnAt("data/victim", {-1.0f, 1.0f}, EUnitScaleType::Default)};
            WorldEnemy& boss = SpawnAt(path, {}, EUnitScaleType::Large);
            // A boss out of the pool must be as good as new: without an effect, and losing exactly
            // 1 health to a damage of 1.
            EXPECT_EQ(boss.GetEffectable()->GetStatus(), EEffectStatus::None) << path;
            const int64_t health = boss.GetDamageable()->GetHealth();
            boss.GetDamageable()->TakeDamage(1);
            EXPECT_EQ(boss.GetDamageable()->GetHealth(), health - 1) << path << ": the shield of an earlier one?";
            engine.RunFor(moment);
            // Counts the skills that are interrupted, over all bosses and moments. The check at
            // the end needs more than 30, since a boss that casts nothing would pass the others
            // without proving anything.
            for (const ISkill* skill : boss.GetSkillCaster()->GetSkillAll()) casts += !skill->IsFinished();

            // The Widow can't be hit while she is away.
            for (int i = 0; i < 100 && boss.IsRunning(); ++i) {
                boss.GetDamageable()->Dead();
                engine.RunFrame();
            }
            engine.RunFor(3.0);
            EXPECT_EQ(ListThings(), "") << path << " after " << moment;
            for (const WorldEnemy* victim : victims) {
                EXPECT_EQ(victim->GetEffectable()->GetStatus(), EEffectStatus::None) << path << " after " << moment;
            }
            // By now everything had 3 seconds to fade. If the sum still falls during the next
            // second, something goes on hurting the victims.
            const int64_t left = victims[0]->GetDamageable()->GetHealth() + victims[1]->GetDamageable()->GetHealth();
            engine.RunFor(1.0);
            EXPECT_EQ(victims[0]->GetDamageable()->GetHealth() + victims[1]->GetDamageable()->GetHealth(), left) << path << " after " << moment;
            // Takes the victims away too, so that the next round starts on an empty field.
            game.DespawnGameEntityAll(true);
            engine.RunFrame();
        }
    }
    EXPECT_GT(casts, 30) << "else nobody was cut off";
    for (const std::string& message : log.GetMessages()) ADD_FAILURE() << message;
}
