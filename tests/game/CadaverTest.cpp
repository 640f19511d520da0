/*
 * Casts two skills that use cadavers and counts how many are left. Skill 0 turns cadavers into
 * spectres, and skill 1 makes mists rise from them. Each test starts the stage with Play, lays its
 * cadavers and then calls Cast, which lets 0.1 seconds pass before anything is counted.
 */
#include "progression/skills/ISkillCaster.h"
#include "tests/game/TreeStageTest.h"

/// The hero casts two skills that live on cadavers.
class CadaverTest : public TreeStageTest {
protected:
    CadaverTest() {
        const std::string damage = R"("damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}})";
        WriteContent("data/spectre.json", R"({"class": "Prefab", "VFX": {"duration": 0}})");
        WriteContent("data/mist.json", R"({"class": "Prefab", "name": "Mist", "CircleDamageObject": {}, "CadaverSummonDOEffect": {"summonOnInitialized": true, "maxDamageCount": 1}})");
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "VT_WorldPlayer": {}, "PlainAnimator": {}, "EmptyDamageable": {}, "HeroMovement": {},
            "PetSummoner": {"cadaverSpawn": {"referenceGo": "data/cadaver"}}, "SkillCaster": {"skillGenerators": [
                {"class": "SkillGenerator", "skillActionGenerators": [{"class": "CadaverSkillSpectreGenerator", "duration": 0.2, "spectreCount": 6, "spectreSpawn": {"referenceGo": "data/spectre"}, )" + damage + R"(}]},
                {"class": "SkillGenerator", "skillActionGenerators": [{"class": "ObjectSpawnSkillActionGenerator", "damageObjectSpawnerGenerator":
                    {"class": "CadaverSkillDamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/mist"}, "doStats": {"spawnCount": 5, "lifeSpan": 1}, )" + damage + "}}]}]}}");
    }

    // The index follows the order of skillGenerators in hero.json.
    void Cast(int skill) {
        GetGame().GetLocalPlayer()->GetSkillCaster()->CastSkillByIndex(skill);
        engine.RunFor(0.1);
    }
    int CountCadavers() { return GetSummoner().GetSummonedCadaverCount(); }
};

TEST_F(CadaverTest, SpectresNeedAtLeastTwo) {
    Play();
    GetSummoner().SummonCadaver({}, false);
    // One cadaver is too few and isn't used up.
    Cast(0);
    EXPECT_EQ(CountCadavers(), 1);
    // Longer than the skill's duration of 0.2, so that one cast is over before the next.
    engine.RunFor(0.3);
    for (int i = 0; i < 6; ++i) GetSummoner().SummonCadaver({}, false);
    // Seven lie there now, and spectreCount takes six of them.
    Cast(0);
    EXPECT_EQ(CountCadavers(), 1) << "six are wanted";
    engine.RunFor(0.3);
    for (int i = 0; i < 3; ++i) GetSummoner().SummonCadaver({}, false);
    // Four are fewer than six but at least two, so the skill works and uses them all.
    Cast(0);
    EXPECT_EQ(CountCadavers(), 0);
}

TEST_F(CadaverTest, OneBlowRisesFromEachAndLeavesAnother) {
    Play();
    for (int i = 0; i < 3; ++i) GetSummoner().SummonCadaver({float(i), 5.0f, 0.0f}, false);
    Cast(1);
    // spawnCount allows 5, but there are just three cadavers to rise from.
    EXPECT_EQ(Count("Mist"), 3);
    // Each mist summons one cadaver when it is initialized. If the old ones hadn't been used up,
    // there would be six.
    EXPECT_EQ(CountCadavers(), 3);
    std::vector<Vec3> places;
    // Asking for more than there are gives those there are.
    GetSummoner().ConsumeCadavers(9, places);
    EXPECT_EQ(places, (std::vector<Vec3>{{0.0f, 5.0f, 0.0f}, {1.0f, 5.0f, 0.0f}, {2.0f, 5.0f, 0.0f}}));
}
