/*
 * Plays single skill actions on a running engine and measures what they do to the field. A test
 * writes its own prefabs first and then calls Prepare, which writes the action, starts the engine
 * and ties the action to a skill and a caster. Run, or Invoke with frames counted by hand, plays
 * it. The outcome is read from outside: elapsed time, places of named objects, lost health and
 * effect status. Some tests invoke the same action several times, so what one run leaves behind
 * shows up in the next.
 */
#include "battle/effects/IEffectable.h"
#include "combat/objects/Shield.h"
#include "combat/skills/Skill.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "framework/GameLayers.h"
#include "framework/PlaneMath.h"
#include "tests/combat/CombatTest.h"

#include <glm/geometric.hpp>

/// One that has been awakened so far.
class AwakenedSkill final : public Skill {
public:
    AwakenedSkill() : Skill(0.0f, {}) {}
    int32_t GetAwakening() const override { return awakening; }

    // Changed between runs of the same action, so the action has to ask for it again at each
    // Invoke.
    int32_t awakening = 0;
};

/// A mage at (0, 0) does one thing. Ghouls have 1,000 health and lose 10 with each hit.
class SkillActionTest : public CombatTest {
protected:
    SkillActionTest() {
        WriteUnit("ghoul", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable"})");
        WriteUnit("mage", std::string(R"({"class": "SkillCaster"}, {"class": "UnitMovement"}, {"class": "Effectable"}, )") + Melee);
        WriteObject("hole", R"({"class": "TriggerNotifyColliderDamageObject", "col": "."}, {"class": "CircleCollider", "radius": 3, "isTrigger": true})");
        WriteObject("cloud", R"({"class": "CircleDamageObject", "damageRadius": 2})");
        WriteObject("wheel", R"({"class": "MovableColliderDo", "col": "."}, {"class": "CircleCollider", "radius": 0.5}, {"class": "TrailSpawner", "interval": 9, "trailDoSpawn": {"referenceGo": "data/cloud"}})");
        // Each name becomes a std::string here, so the comparison with spark looks at the letters
        // and not at a pointer.
        for (const std::string name : {"wisp", "ball", "spark"}) {
            WriteContent("data/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + R"(", "VFX": {"duration": )" + (name == "spark" ? "0.1" : "0") + "}}");
        }
    }

    // The text for stats lands between the braces of doStats, so it is a list of pairs without
    // braces. The result is one whole object, ready to stand as the value of a key.
    static std::string MakeSpawner(const std::string& object, const std::string& stats) {
        return R"({"class": "DamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/)" + object + R"("}, "doStats": {)" + stats + R"(}, )" + Hits + "}";
    }

    // Generator is appended to the class name. The fields follow a comma, so they must not be
    // empty.
    void Prepare(const std::string& className, const std::string& fields) {
        WriteContent("data/action.json", R"({"class": ")" + className + R"(Generator", )" + fields + "}");
        Start();
        mage = &Spawn("mage", {});
        // The same Spawn makes the ghouls, so the mage is put on the other side by hand. The mask
        // holds one bit per layer: if Enemy were layer 8, it would be 256.
        mage->GetObject().SetLayer(GameUtils::Layers::Friendly);
        mage->SetEnemyMask(1u << *LayerTable::Get().Find("Enemy"));
        action = engine.GetAssets().Require<SkillActionGenerator>("data/action").GenerateSkillAction();
        // Both are set before the first Invoke. A test may call SetCaster again and lend the
        // action to another unit, as those with the statue, the knight and the golem do.
        action->SetSkill(&skill);
        action->SetCaster(mage->GetSkillCaster());
    }
    /// How long one run takes.
    double Run(double patience = 20.0) {
        const double start = Time::Now();
        bool isOver = false;
        // The handler writes to isOver, so the subscription is declared after it and destroyed
        // first when Run returns. It has to exist before Invoke, since some actions finish inside
        // that call; then no frame runs and the result is exactly 0.
        const Subscription end = action->OnFinishedEvent.Add([&isOver] { isOver = true; });
        action->Invoke();
        while (!isOver && Time::Now() - start < patience) engine.RunFrame();
        // An action that doesn't end fails here once patience has run out, instead of hanging the
        // test.
        EXPECT_TRUE(isOver);
        return Time::Now() - start;
    }
    /// Of those with this name that are on the field.
    std::vector<Vec2> FindPlaces(const std::string& name) {
        std::vector<Vec2> places;
        for (const auto& level : engine.GetScene().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                for (const WorldEntity* entity : root->GetComponentsBelow<WorldEntity>()) {
                    // Objects that are switched off keep their name and must not count. The places
                    // come in tree order, on which the spectre test relies when it compares them
                    // by index.
                    if (entity->GetObject().GetName() == name && entity->GetObject().IsActiveInTree()) places.push_back(Vec2(entity->GetTransform().GetPosition()));
                }
            }
        }
        return places;
    }
    // Seconds by which a measured time may be off, because an end is noticed at a frame and not
    // between two.
    static constexpr double Frame = 0.04;

    AwakenedSkill skill;
    WorldEnemy* mage = nullptr;
    std::shared_ptr<ISkillAction> action;
};

TEST_F(SkillActionTest, ABlackHoleDrawsInUntilItCloses) {
    // The hole has a lifeSpan of 0, which sets no end, and the effect would last 60 s. When both
    // are gone after the action's time, it is the action that took them away.
    const std::string hole = R"("duration": 4, "scanRadius": 5, "blackHoleEffectGenerator": {"class": "BlackHoleEffectGenerator", "duration": 60, "spd": 1}, "blackHoleDOSpawnerGenerator": )" + MakeSpawner("hole", R"("lifeSpan": 0)");
    // The awakening picks an entry that is added to the base: 0 leaves 4 s, 2 gives 4 + 2 = 6 s.
    Prepare("SkillCadaverBlackHole", hole + R"(, "awakeningStats": {"duration": [0, 1, 2]})");
    // Nobody is there.
    EXPECT_LT(Run(), Frame);

    WorldEnemy& ghoul = Spawn("ghoul", {2.0f, 0.0f});
    WorldEnemy& late = Spawn("ghoul", {2.0f, 9.0f});
    EXPECT_NEAR(Run(), 4.0, Frame);
    skill.awakening = 2;
    action->Invoke();
    engine.RunFor(5.9);
    // Nine away it was beyond the scan radius of 5. Brought in with about 0.1 s left, it must be
    // let go just like the one that was held before.
    late.GetTransform().SetPosition({2.0f, 1.0f, 0.0f});
    engine.RunFrame();
    EXPECT_EQ(FindPlaces("hole").size(), 1u);
    EXPECT_TRUE(HasAny(ghoul.GetEffectable()->GetStatus(), EEffectStatus::BlackHole));
    engine.RunFor(0.15);
    EXPECT_TRUE(FindPlaces("hole").empty());
    for (const WorldEnemy* each : {&ghoul, &late}) EXPECT_EQ(each->GetEffectable()->GetStatus(), EEffectStatus::None);
}

TEST_F(SkillActionTest, SpectresStandEvenlyAndThrowTheirBalls) {
    Prepare("Spectre", R"("duration": 3, "spectreCount": 4, "range": 2, "maxAngle": 180, "ballCount": 1, "ballSize": 0.5, "ballSpeed": 6, "damageInterval": 0.1,
        "spectreSpawn": {"referenceGo": "data/wisp"}, "ballSpawn": {"referenceGo": "data/ball"}, "ballHitVfxSpawn": {"referenceGo": "data/spark"}, )" + std::string(Hits));
    std::vector<WorldEnemy*> ghouls;
    // 180 degrees shared by 4 spectres make steps of 45, so they stand at 0, 45, 90 and 135, each
    // 2 away from the mage. A ghoul waits at each of these places. The distant one is 2 away as
    // well, but on the side where no spectre stands.
    for (int i = 0; i < 4; ++i) ghouls.push_back(&Spawn("ghoul", 2.0f * GameUtils::ToVectorFromAngle(45.0f * float(i))));
    const WorldEnemy& distant = Spawn("ghoul", {0.0f, -2.0f});
    action->Invoke();
    // No frame has run yet: the spectres must stand as soon as Invoke returns. The size is
    // asserted, since the loop below reads four entries.
    const std::vector<Vec2> places = FindPlaces("wisp");
    ASSERT_EQ(places.size(), 4u);
    for (size_t i = 0; i < 4; ++i) EXPECT_LT(glm::distance(places[i], GetPlace(*ghouls[i])), 0.001f) << i;
    engine.RunFor(3.1);
    for (const WorldEnemy* ghoul : ghouls) EXPECT_GT(GetLoss(*ghoul), 0);
    EXPECT_EQ(GetLoss(distant), 0);
    EXPECT_TRUE(FindPlaces("wisp").empty() && FindPlaces("ball").empty());
}

TEST_F(SkillActionTest, BoxesFlyToBothSidesOnceAwakened) {
    // Both numbers of the vertical pair are 2, which leaves no choice of height, so the first
    // wheel can be expected at exactly (1, 2).
    Prepare("SkillBoxDamageDealer", R"("spawnCount": 1, "horizontalOffset": 1, "verticalOffsets": [[2, 2]], "doSpeed": 4, "doStats": {"lifeSpan": 2}, "doSpawn": {"referenceGo": "data/wheel"},
        "trailDoStats": {"lifeSpan": 1}, "trailDamageMultiplier": 0.5, "awakeningStats": {"bidirectionalEnabled": [false, true], "hasTrailDO": [false, true]}, )" + std::string(Hits));
    // The action is over once its wheels are sent. They fly on without it for their 2 s.
    EXPECT_EQ(Run(), 0.0);
    EXPECT_EQ(FindPlaces("wheel"), (std::vector<Vec2>{{1.0f, 2.0f}}));
    engine.RunFor(2.5);
    EXPECT_TRUE(FindPlaces("wheel").empty());

    // From (-1, 2), the mirror of the first start, it is 1.8 away: too far for a wheel of radius
    // 0.5, but within the 2 of the trail's cloud.
    WorldEnemy& ghoul = Spawn("ghoul", {-2.0f, 3.5f});
    skill.awakening = 1;
    Run();
    EXPECT_EQ(FindPlaces("wheel").size(), 2u);
    // The wheel flies by, its trail strikes half as hard.
    engine.RunFor(0.5);
    EXPECT_EQ(GetLoss(ghoul), 5);
    engine.RunFor(2.0);
    // The lists end at index 1. An awakening beyond them adds nothing, not even the last entry, so
    // one wheel flies again.
    skill.awakening = 2;
    Run();
    EXPECT_EQ(FindPlaces("wheel").size(), 1u);
}

TEST_F(SkillActionTest, ARushEndsWithItsLastDash) {
    const std::string blade = MakeSpawner("cloud", R"("lifeSpan": 0, "damageInterval": 0.1)");
    Prepare("SkillRush", R"("duration": 9, "dashScanRadius": 12, "rushOverDist": 2, "rushEffectGenerator": {"class": "RushEffectGenerator", "duration": 60, "rushSpeed": 20},
        "awakeningStats": {"maxDash": [0, 3]}, "rushDOSpawnerGenerator": )" + blade);
    EXPECT_NEAR(Run(), 0.2, Frame);
    WorldEnemy& ghoul = Spawn("ghoul", {8.0f, 0.0f});
    skill.awakening = 1;
    // To the ghoul and 2 beyond are 10 units, half a second at speed 20. Running out of dashes
    // must end the rush long before its duration of 9 s.
    EXPECT_LT(Run(), 4.0);
    EXPECT_GT(GetLoss(ghoul), 0);
    EXPECT_TRUE(FindPlaces("cloud").empty());
    // The effect would last 60 s, so None means that the rush has taken it back.
    EXPECT_EQ(mage->GetEffectable()->GetStatus(), EEffectStatus::None);

    // Its caster may go at any moment.
    action->Invoke();
    engine.RunFor(0.3);
    // The cloud has no end of its own. The caster's leaving has to end the action, and the action
    // has to take the cloud along.
    mage->Despawn(true);
    EXPECT_TRUE(FindPlaces("cloud").empty());
}

TEST_F(SkillActionTest, TheFastestRushStillArrives) {
    // At speed 900 a frame of 0.02 s would cover 18 units, more than the 10 of the whole dash. A
    // test for being near the goal could miss it at every step and wait out the 9 s.
    Prepare("Rush", R"("duration": 9, "maxDash": 2, "dashScanRadius": 12, "rushOverDist": 2, "rushEffectGenerator": {"class": "RushEffectGenerator", "duration": 60, "rushSpeed": 900}, "rushDOSpawnerGenerator": )" + MakeSpawner("cloud", R"("lifeSpan": 0)"));
    Spawn("ghoul", {8.0f, 0.0f});
    EXPECT_LT(Run(), 1.0);
}

TEST_F(SkillActionTest, ADashEndsExactlyBeyondItsTarget) {
    Prepare("DashSkillAction", R"("dashSpeed": 10, "passingDistance": 5)");
    EXPECT_EQ(Run(), 0.0);
    EXPECT_EQ(GetPlace(*mage), Vec2(0.0f));
    // The target is 5 away and 5 more are passed: 10 units along (0.6, 0.8) end at (6, 8), after
    // one second at speed 10.
    mage->GetAttackable()->SetTarget(Spawn("ghoul", {3.0f, 4.0f}).GetDamageable());
    EXPECT_NEAR(Run(), 1.0, Frame);
    // Much finer than the way covered in one frame, so the last step has to stop at the goal and
    // not behind it.
    EXPECT_NEAR(glm::distance(GetPlace(*mage), Vec2(6.0f, 8.0f)), 0.0f, 0.001f);
}

TEST_F(SkillActionTest, BreathLastsAsLongAsItsCloudAndTheLandingPushes) {
    Prepare("UltimateBreathSkillAction", R"("breathLaunchDelay": 1, "knockbackDelay": 0.5, "knockbackRadius": 3, "landingVFXSpawn": {"referenceGo": "data/wisp"},
        "knockbackGenerator": {"class": "KnockbackEffectGenerator"}, "damageObjectSpawnerGenerator": )" + MakeSpawner("cloud", R"("lifeSpan": 2)"));
    const WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    // 1 s until the breath, 2 s of cloud and 0.5 s until the push. Each of the three stages may
    // end a frame late.
    EXPECT_NEAR(Run(), 3.5, 3 * Frame);
    // One hit for the whole run: the push costs no health of its own.
    EXPECT_EQ(GetLoss(ghoul), 10);
    EXPECT_TRUE(HasAny(ghoul.GetEffectable()->GetStatus(), EEffectStatus::Knockback));
}

TEST_F(SkillActionTest, InItsWebNobodyCanHitIt) {
    Prepare("SpiderWebSkillAction", R"("pivotPoint": [-4, 0, 0], "disappearDelay": 0.5, "webTime": 2, "appearDelay": 0.5, "launcherGenerator": {"class": "TargetLauncherGenerator", )" + std::string(Hits) + "}");
    // Looks for a collider on any layer within 1 of the mage. No other unit is spawned here, so it
    // is the mage's own that is found or missing.
    const auto canBeHit = [this] { return Physics::Get().FindInCircle(GetPlace(*mage), 1.0f, LayerMask(~0u)) != nullptr; };
    action->Invoke();
    engine.RunFor(1.0);
    // After 1.0 s it is in the web, which lasts from 0.5 to 2.5 s.
    EXPECT_FALSE(canBeHit());
    EXPECT_TRUE(mage->IsVanished());
    engine.RunFor(1.6);
    // At 2.6 s it has just begun to appear, and can be hit from then on, not after the 0.5 s this
    // takes.
    EXPECT_TRUE(canBeHit());
    // On the far side.
    EXPECT_LT(GetPlace(*mage).x, -3.99f);
    EXPECT_NEAR(glm::distance(GetPlace(*mage), Vec2(-4.0f, 0.0f)), 4.0f, 1.01f);

    engine.RunFor(3.0);
    action->Invoke();
    engine.RunFor(1.0);
    // It is vanished at this moment, so Finish has to undo that within the call and can't leave it
    // to the later stages.
    action->Finish();
    EXPECT_FALSE(mage->IsVanished());
    EXPECT_EQ(mage->GetAnimator().GetState(), EAnimatorState::Appear) << "cut off, it can be seen again";
}

TEST_F(SkillActionTest, AFireBallComesFromTheOtherSide) {
    // Equal limits leave one angle, straight across the pivot at (0, 5). A distance of 3 to 5 from
    // there gives x = 0 and y from 8 to 10.
    Prepare("FireBallSkillAction", R"("pivotPoint": [0, 5, 0], "minDegree": 180, "maxDegree": 180, "disappearDelay": 0.5, "launcherGenerator": {"class": "TargetLauncherGenerator", )" + std::string(Hits) + "}");
    // Without a target it keeps its face, and shoots at nobody.
    const Vec3 forward = mage->GetForward();
    Run();
    EXPECT_NEAR(GetPlace(*mage).x, 0.0f, 0.01f);
    EXPECT_NEAR(GetPlace(*mage).y, 9.0f, 1.01f);
    EXPECT_EQ(mage->GetForward(), forward);
}

TEST_F(SkillActionTest, ASpinGivesUpWhereItCannotArrive) {
    // With a MoveSpeed of 0 it reaches no goal, so the action's own limit of 10 s has to end the
    // move. The patience of Run is twice as long and doesn't interfere.
    WriteUnit("statue", R"({"class": "SkillCaster"}, {"class": "UnitMovement"}, {"class": "EmptyAttack"})", R"("MoveSpeed": 0)");
    Prepare("SpinKnockbackSkillAction", R"("knockbackRadius": 2, "interval": 1, "moveCount": 1, "knockbackGenerator": {"class": "KnockbackEffectGenerator"}, "vfxSpawn": {"referenceGo": "data/wisp"}, )" + std::string(Hits));
    const WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    action->SetCaster(Spawn("statue", {}).GetSkillCaster());
    EXPECT_NEAR(Run(), 10.0, 0.1);
    // The ghoul is within the knockback radius of 2, yet a move that was given up brings no
    // strike.
    EXPECT_EQ(GetLoss(ghoul), 0);
}

TEST_F(SkillActionTest, HealsCountFromTheMaximumHealth) {
    // A tenth of the maximum is 100, so three heals lead from 100 to 400; a tenth of what is
    // missing would start with 90. The interval of 1 s and the delay of 0.5 s add up, hence 1.5 s
    // between heals.
    Prepare("HealSkillAction", R"("animDelay": 0.5, "healInterval": 1, "healCount": 3, "healAmountToMaxHealth": 0.1)");
    mage->GetDamageable()->TakeDamage(900);
    std::vector<double> heals;
    // Subscribed after the damage, so that the loss isn't noted as a heal.
    const Subscription note = mage->GetDamageable()->OnHealthChangedEvent.Add([&, start = Time::Now()](int64_t) { heals.push_back(Time::Now() - start); });
    Run();
    ExpectTimes(heals, {0.5, 2.0, 3.5});
    EXPECT_EQ(mage->GetDamageable()->GetHealth(), 400);
}

TEST_F(SkillActionTest, AHollowStrikesInItsPlace) {
    WriteContent("data/hollow.json", R"({"class": "Prefab", "name": "hollow", "components": [{"class": "ColliderOverlapAttackAgent", "attackRange": 5, "damageCol": "Area"}],
        "children": [{"name": "Area", "CircleCollider": {"radius": 3, "isTrigger": true}}]})");
    WriteUnit("knight", R"({"class": "SkillCaster"}, {"class": "ExtendableMeleeAttack", )" + std::string(Hits) + "}");
    Prepare("Hollow", R"("duration": 4, "attackInterval": 0.4, "damageScale": 1, "hollowSpawn": {"referenceGo": "data/hollow"}, )" + std::string(Hits));
    // Who attacks in another way has no use for it.
    EXPECT_LT(Run(), Frame);

    WorldEnemy& knight = Spawn("knight", {});
    knight.GetObject().SetLayer(GameUtils::Layers::Friendly);
    knight.SetEnemyMask(1u << *LayerTable::Get().Find("Enemy"));
    const WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    knight.GetAttackable()->SetTarget(ghoul.GetDamageable());
    action->SetCaster(knight.GetSkillCaster());
    // Attack is called at each frame, and the attack itself decides when it strikes. A hit costs
    // 10 with the hollow and without it, so the loss divided by 10 is their number.
    const auto countHits = [&](double seconds) {
        const int64_t before = GetLoss(ghoul);
        for (const double end = Time::Now() + seconds; Time::Now() < end; engine.RunFrame()) knight.GetAttackable()->Attack();
        return (GetLoss(ghoul) - before) / 10;
    };
    action->Invoke();
    EXPECT_NEAR(double(countHits(3.9)), 3.9 / 0.4, 1.0);
    engine.RunFor(0.2);
    EXPECT_TRUE(FindPlaces("hollow").empty());
    // With the hollow gone the knight is back at his own pace of one hit a second.
    EXPECT_NEAR(double(countHits(4.0)), 4.0, 1.0);
}

TEST_F(SkillActionTest, ShieldsGiveBackWhatTheyTook) {
    WriteContent("data/shield.json", R"({"class": "Prefab", "name": "shield", "Shield": {"duration": 2, "defendRatio": 0.3, "hasExplosion": true, "hasDamageMirror": true,
        "defendDamageMultiplier": 2, "explosionRadius": 3, "explosionDelay": 0.5}})");
    WriteContent("data/golem.json", R"({"class": "Prefab", "name": "golem", "layer": "Friendly", "components": [
        {"class": "WorldEnemy", "enemyMask": "Enemy", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000, "AttackDamage": 10}}},
        {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "ExtendableDamageable", "isShieldable": true}, {"class": "EmptyAttack"}, {"class": "SkillCaster"}]})");
    Prepare("ShieldSkillAction", R"("shieldSpawn": {"referenceGo": "data/shield"}, )" + std::string(Hits));
    WorldEnemy& golem = Spawn("golem", {});
    action->SetCaster(golem.GetSkillCaster());
    const WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    action->Invoke();
    engine.RunFor(1.0);
    golem.GetDamageable()->TakeDamage(100);
    golem.GetDamageable()->TakeDamage(3);
    // The shield takes 30 of the 100. Of the 3 it would take 0.9, which is cut to 0, so 70 + 3 get
    // through.
    EXPECT_EQ(GetLoss(golem), 73);
    engine.RunFor(1.2);
    EXPECT_TRUE(FindPlaces("shield").empty());
    // Somebody else has the same shield by now.
    action->Invoke();
    // At 2.2 s the first shield is over, but its explosion is due 0.5 s after its end, at 2.5 s.
    // Until then the 30 it took must be kept apart from the shield, which is in use again.
    EXPECT_EQ(GetLoss(ghoul), 0);
    engine.RunFor(0.6);
    EXPECT_EQ(GetLoss(ghoul), 10 + 2 * 30);

    // Taken away early it doesn't explode.
    golem.GetDamageable()->TakeDamage(100);
    action->Finish();
    engine.RunFor(1.0);
    EXPECT_EQ(GetLoss(ghoul), 70);
}

TEST_F(SkillActionTest, AShockWaveHitsEachOnceOnItsWay) {
    // In 1.5 s the scale grows by 2 * 1.5 = 3. The near ghoul is inside the hollow middle, which
    // only gets wider, the far one is swept over, and the one at 6 is out of reach.
    WriteObject("wave", R"({"class": "ShockWave", "shockWaveScaleUpSpeed": 2, "lifeTime": 1.5}, {"class": "CircleEdgeCollisionDetector", "radius": 1, "insideRadius": 0.8})");
    Prepare("ShockWaveSkillAction", R"("shockWaveSpawn": {"referenceGo": "data/wave"}, )" + std::string(Hits));
    const WorldEnemy& near = Spawn("ghoul", {0.1f, 0.0f});
    const WorldEnemy& far = Spawn("ghoul", {3.0f, 0.0f});
    const WorldEnemy& beyond = Spawn("ghoul", {6.0f, 0.0f});
    // Twice, because a new wave must not remember whom the last one has hit.
    for (int i = 1; i <= 2; ++i) {
        EXPECT_NEAR(Run(), 1.5, 2 * Frame);
        engine.RunFor(0.1);
        EXPECT_TRUE(FindPlaces("wave").empty());
        EXPECT_EQ(GetLoss(near), 0);
        EXPECT_EQ(GetLoss(far), 10 * i);
        EXPECT_EQ(GetLoss(beyond), 0);
    }
}
