/*
 * Cuts skills off half a second after their cast and checks that nothing of them stays on the
 * field. Each action is given to a golem of its own and ended in three ways: by Finish, by the
 * golem's leaving and by the end of the battle. After each round ListThings must be empty, and the
 * field is cleared for the next one. All rounds share one engine and one log capture, so a message
 * from any of them fails the test at the end.
 */
#include "battle/effects/IEffectable.h"
#include "engine/scene/Scene.h"
#include "framework/entities/WorldEntity.h"
#include "progression/skills/ISkill.h"
#include "tests/combat/CombatTest.h"

/// A golem whose skill is cut off in the middle.
class SkillEndTest : public CombatTest {
protected:
    // With Finished the golem stays and can be examined afterwards. In the other two cases it goes
    // while its skill is still running.
    enum class EEnd { Finished, CasterGone, BattleOver };

    SkillEndTest() {
        WriteThing("cloud", R"({"class": "CircleDamageObject", "damageRadius": 2})");
        WriteThing("hole", R"({"class": "TriggerNotifyColliderDamageObject", "col": "."}, {"class": "CircleCollider", "radius": 3, "isTrigger": true})");
        WriteThing("shield", R"({"class": "Shield", "duration": 2, "defendRatio": 0.3})");
        WriteThing("hollow", R"({"class": "ColliderOverlapAttackAgent", "damageCol": "."}, {"class": "CircleCollider", "isTrigger": true})");
        WriteThing("wisp", R"({"class": "VFX", "duration": 0})");
    }

    /// It knows this, and nothing else.
    void WriteGolem(const std::string& name, const std::string& action) {
        // The action begins with its quoted class name, goes on with its fields and leaves its
        // brace open, because the tail closes it. Each golem is named unit whatever its file is
        // called, which keeps it out of ListThings.
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "name": "unit", "layer": "Friendly", "components": [
            {"class": "WorldEnemy", "enemyMask": "Enemy", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000, "AttackDamage": 10, "AttackSpeed": 1}}},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "UnitMovement"}, {"class": "Effectable"}, {"class": "ExtendableDamageable", "isShieldable": true},
            {"class": "ExtendableMeleeAttack", )" + std::string(Hits) + R"(}, {"class": "SkillCaster", "skillGenerators": [{"class": "SkillGenerator", "skillActionGenerators": [{"class": )" + action + "}]}]}]}");
    }
    // The class name is a prefix: empty for the plain spawner, Skill for the one that belongs to a
    // skill. A comma follows the further fields, so they must not be empty.
    static std::string Spawner(const std::string& object, const std::string& className, const std::string& more) {
        return R"({"class": ")" + className + R"(DamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/)" + object + R"("}, )" + more + ", " + Hits + "}";
    }

    /// The names of all that is on the field, units left out.
    std::string ListThings() {
        std::string names;
        for (const auto& level : engine.GetScene().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                for (const WorldEntity* entity : root->GetComponentsBelow<WorldEntity>()) {
                    // What waits in a pool is allowed to be there. An object that is merely
                    // switched off and not given back is still listed, and its name then shows in
                    // the failure.
                    if (!entity->IsInPool() && entity->GetObject().GetName() != "unit") names += entity->GetObject().GetName() + " ";
                }
            }
        }
        return names;
    }

    // A field without braces, to be pasted into any object. As a plain pointer it can't be added
    // to a literal, hence the std::string around it in some places.
    static constexpr const char* Hits = R"("damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}})";

private:
    void WriteThing(const std::string& name, const std::string& components) {
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "layer": "EnemyDetector", "name": ")" + name + R"(", "components": [)" + components + "]}");
    }
};

TEST_F(SkillEndTest, NothingStaysBehindHoweverItEnds) {
    // With no life span, and with effects of 60 s, these things don't go by themselves within a
    // round.
    const std::string lasting = R"("doStats": {"lifeSpan": 0})";
    const std::string actions[] = {
        R"("BlackHoleGenerator", "duration": 2, "controlAnimator": true, "blackHoleEffectGenerator": {"class": "BlackHoleEffectGenerator", "duration": 60},
            "blackHoleDOSpawnerGenerator": )" + Spawner("hole", "", lasting),
        R"("RushGenerator", "duration": 2, "maxDash": 9, "dashScanRadius": 9, "rushEffectGenerator": {"class": "RushEffectGenerator", "duration": 60, "rushSpeed": 5},
            "rushDOSpawnerGenerator": )" + Spawner("cloud", "", lasting),
        R"("SpectreGenerator", "duration": 2, "spectreCount": 2, "ballCount": 1, "spectreSpawn": {"referenceGo": "data/wisp"}, "ballSpawn": {"referenceGo": "data/wisp"}, )" + std::string(Hits),
        R"("HollowGenerator", "duration": 2, "attackInterval": 1, "hollowSpawn": {"referenceGo": "data/hollow"}, )" + std::string(Hits),
        R"("ShieldSkillActionGenerator", "shieldSpawn": {"referenceGo": "data/shield"}, )" + std::string(Hits),
        R"("SpiderWebSkillActionGenerator", "webTime": 2, "launcherGenerator": {"class": "TargetLauncherGenerator", )" + std::string(Hits) + "}",
        // It hangs on the golem, and lasts longer than the skill.
        R"("ObjectSpawnSkillActionGenerator", "damageObjectSpawnerGenerator": )" + Spawner("cloud", "Skill", R"("spawnPoint": "Attached", "doStats": {"lifeSpan": 1})"),
    };
    for (size_t i = 0; i < std::size(actions); ++i) WriteGolem("golem" + std::to_string(i), actions[i]);
    WriteUnit("unit", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable"})");
    Start();
    // Covers every round, so complaints while things are being taken down count as well.
    const Log::Capture log;
    for (size_t i = 0; i < std::size(actions); ++i) {
        for (const EEnd end : {EEnd::Finished, EEnd::CasterGone, EEnd::BattleOver}) {
            const WorldEnemy& ghoul = Spawn("unit", {1.0f, 0.0f});
            WorldEnemy& golem = Spawn("golem" + std::to_string(i), {});
            // Belongs to the golem, so it is not touched any more once the golem has gone.
            ISkill& skill = *golem.GetSkillCaster()->GetSkillAll().at(0);
            EXPECT_TRUE(skill.Cast());
            engine.RunFor(0.5);
            if (end == EEnd::Finished) {
                skill.Finish();
                // Asked without a frame in between: Finish has to be done with everything when it
                // returns.
                EXPECT_TRUE(skill.IsReady()) << actions[i];
                // Joined by or, the two are None when neither unit has a single effect left.
                EXPECT_EQ(ghoul.GetEffectable()->GetStatus() | golem.GetEffectable()->GetStatus(), EEffectStatus::None) << actions[i];
                EXPECT_NE(golem.GetAnimator().GetState(), EAnimatorState::Skill) << actions[i];
                golem.GetDamageable()->TakeDamage(1);
                EXPECT_EQ(golem.GetDamageable()->GetHealth(), 999) << actions[i];
                // The attached cloud may live out its 1 s after Finish, so there is time for it
                // here. In the other two cases the field is checked 0.8 s after the cast, before
                // that second is over: there the cloud has to go with its golem.
                engine.RunFor(1.0);
            }
            if (end == EEnd::CasterGone) golem.Despawn(false);
            if (end == EEnd::BattleOver) game.DespawnGameEntityAll(true);
            engine.RunFor(0.3);
            EXPECT_EQ(ListThings(), "") << actions[i];
            // Takes away the ghoul, and the golem where it is still there. After BattleOver this
            // is the second call in a row, and it must do no harm.
            game.DespawnGameEntityAll(true);
            engine.RunFrame();
        }
    }
    for (const std::string& message : log.GetMessages()) ADD_FAILURE() << message;
}
