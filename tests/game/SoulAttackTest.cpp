/*
 * Tests how a summoned pet spends its summoner's soul on attacks, and what the bought steps, its
 * awakening and attack extensions change. SoulSummoner plays both summoner and death tree, so a
 * test can set the soul and read back what is left or absorbed. Each test first calls Begin with
 * the JSON of the attack's components, which starts the engine and sets up summoner, pet and
 * ghoul. Strike then sets the soul, attacks and lists the objects that appeared. Damage adds up on
 * the ghoul from strike to strike, so expected losses are running totals.
 */
#include "battle/tree/IDeathTree.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/WorldPet.h"
#include "game/souls/SoulAttack.h"
#include "progression/equipment/Pet.h"
#include "tests/combat/CombatTest.h"

#include <glm/geometric.hpp>

#include <set>

/// Calls a pet, and has soul for it.
class SoulSummoner final : public Component, public ISummoner, public IDeathTree {
public:
    int soul = 0;
    float absorbed = 0.0f;

    SceneObject& GetSummonerObject() const override { return GetObject(); }
    IDeathTree* GetDeathTree() const override { return _tree; }
    int ConsumeCadavers(int, std::vector<Vec3>&) override { return 0; }

    IDamageable& GetDamageable() const override { throw std::logic_error("Nobody hurts it"); }
    void AbsorbSoulPct(float share) override { absorbed += share; }
    void AbsorbSoul(int) override {}
    // Sells whole steps only: with 45 soul, a cost of 10 and maxStep 3 it takes min(4, 3) = 3
    // steps, leaves 15 and returns 3. With less than one step's cost it returns 0 and leaves the
    // soul as it is. The cost must not be 0, because it is the divisor.
    int ConsumeSoul(int cost, int maxStep) override {
        const int steps = std::min(soul / cost, maxStep);
        soul -= steps * cost;
        return steps;
    }
    // A factor, not an amount taken off: in TreeStageTest a value of 0.5 turns 80 health into 40.
    // So 1.0 leaves the ghoul its full 1000.
    double GetEnemyHealthDecrease() const override { return 1.0; }
    double GetEnemyArmorDecrease() const override { return 1.0; }
    double GetEnemyAttackDamageDecrease() const override { return 1.0; }

private:
    IDeathTree* _tree = this;
};

/// A pet at (0, 0) that pays 10 soul for a step and takes at most 3, and a ghoul beside it that bears 1000 points of
/// damage. The pet does 10.
class SoulAttackTest : public CombatTest {
protected:
    SoulAttackTest() {
        WriteContent("data/gold.json", R"({"class": "CurrencyData"})");
        WriteContent("data/bones.json", R"({"class": "PetData", "hasAwakening": true, "maxAwakening": 9,
            "awakeningUpCost": {"item": "data/gold", "costAmount": "Constant", "amount": 1}, "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "evolutionPresets": [{
            "soulConsume": "Attack", "baseStats": {"AttackDamage": 10, "MoveSpeed": 1, "AttackSpeed": 1, "AttackRange": 5, "SoulCost": 10, "MaxSoulCostStep": 3}}]})");
        // The radius decides who is hit. The second ghouls of the tests stand 5 or more away from
        // the first, so a cloud of radius 2 on the first does not reach them.
        WriteContent("data/cloud.json", R"({"class": "Prefab", "name": "Cloud", "components": [{"class": "CircleDamageObject", "damageRadius": 2}]})");
        WriteContent("data/bolt.json", MakeBolt("Bolt"));
        WriteContent("data/comet.json", MakeBolt("Comet"));
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})");
    }

    static std::string MakeBolt(const std::string& name) {
        return R"({"class": "Prefab", "name": ")" + name + R"(", "components": [{"class": "WorldTargetingProjectile"},
            {"class": "FollowProjectileTrajectory", "speed": 100}, {"class": "SoulAbsorbProjectileEffect", "absorbTargetDead": true, "absorbOnHit": true}]})";
    }
    // The text in more follows Hits directly, so it must bring its own leading comma. Without soul
    // a spawner puts out two clouds, which at 10 damage each make the 20 per volley that the tests
    // count with.
    static std::string MakeSpawner(const char* kind, const std::string& more = "") {
        return R"({"class": ")" + std::string(kind) + R"(", "objectSpawn": {"referenceGo": "data/cloud"}, "doStats": {"spawnCount": 2, "lifeSpan": 0.5}, )" + Hits + more + "}";
    }
    static std::string MakeLauncher() {
        return R"("projectileLauncherGenerator": {"class": "SoulTargetLauncherGenerator", "projectileSpawn": {"referenceGo": "data/bolt"}, )" + std::string(Hits) + "}";
    }

    // The attack text is pasted into the component list, so it can hold several components: tests
    // close the attack's brace and open an extension's behind it. Summoner and item must exist
    // before args, which is made from both, and args before the pet is spawned with it.
    void Begin(const std::string& attack) {
        WriteContent("data/pet.json", R"({"class": "Prefab", "name": "Pet", "layer": "Friendly", "components": [{"class": "WorldPet", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "UnitMovement"}, {"class": "Effectable"}, )" + attack + "]}");
        Start();
        summoner = &engine.GetScene().MakeObject("Summoner").AddComponent<SoulSummoner>();
        item = std::make_unique<Pet>(engine.GetAssets().Require<PetData>("data/bones"), 1);
        item->SetUser(GetUser());
        const PetInitializationArgs args(*item, *summoner);
        pet = &dynamic_cast<WorldPet&>(game.SpawnGameEntity(GetSpawn("pet"), Vec3(0.0f), &args));
        ghoul = &Spawn("ghoul", {1.0f, 0.0f});
    }

    /// One attack with this much soul; the names of all that it puts on the field, in order.
    std::vector<std::string> Strike(int soul, double seconds = 1.5) {
        summoner->soul = soul;
        std::vector<std::string> sent;
        // Instance ids keep an object that stays for many frames from being listed twice. The set
        // is new for each call, so anything left over from an earlier strike would count again;
        // the default 1.5 seconds outlast the clouds' life span of 0.5.
        std::set<int32_t> known;
        pet->GetAttackable()->SetTarget(ghoul->GetDamageable());
        pet->GetAttackable()->Attack();
        for (const double end = Time::Now() + seconds; Time::Now() < end; engine.RunFrame()) {
            for (const WorldGameEntity* entity : game.GetWorld().GetGameEntityAll()) {
                if (!dynamic_cast<const WorldUnit*>(entity) && known.insert(entity->GetInstanceId()).second) sent.push_back(entity->GetObject().GetName());
            }
        }
        return sent;
    }

    SoulSummoner* summoner = nullptr;
    std::unique_ptr<Pet> item;
    WorldPet* pet = nullptr;
    WorldEnemy* ghoul = nullptr;
};

TEST_F(SoulAttackTest, EachStepOfSoulCountsForOneAttack) {
    // Each step adds one cloud to the two of the spawner. 45 soul buy three steps, so 2 + 3 * 1 =
    // 5 clouds do 50 damage.
    Begin(R"({"class": "SoulObjectSpawnAttack", "objectSpawnerGenerator": )" + MakeSpawner("SoulDamageObjectSpawnerGenerator", R"(, "soulStats": {"spawnCount": 1})") + "}");
    EXPECT_EQ(Strike(45).size(), 5u);
    EXPECT_EQ(summoner->soul, 15);
    EXPECT_EQ(GetLoss(*ghoul), 50);
    // Less than one step's cost buys nothing and is not taken either.
    for (const int soul : {0, 9}) {
        EXPECT_EQ(Strike(soul).size(), 2u);
        EXPECT_EQ(summoner->soul, soul);
    }
}

TEST_F(SoulAttackTest, AwakeningRepeatsItAndMakesItStronger) {
    Begin(R"({"class": "SoulObjectSpawnAttack", "attackRepeatAtAwakening": [1, 2, 3, 0, 2], "repeatDelay": 0.2, "objectSpawnerGenerator": )" + MakeSpawner("SoulDamageObjectSpawnerGenerator") +
          R"(}, {"class": "SoulObjectSpawnAttack_Extensions_ValueMultiplier", "enabledAtAwakening": [false, false, true], "damageMultiplier": 1.55})");
    // One row for each awakening from 0 to 5. At 2 the multiplier is on: six clouds do 15 each
    // (15.5 without its fraction), so 60 + 90 = 150. The two lists end differently: past its end
    // the repeat list keeps its last entry, 2, while the enabled list counts as off, so awakenings
    // 4 and 5 add 2 * 2 * 10 = 40 each.
    for (const auto& [volleys, loss] : std::vector<std::pair<size_t, int64_t>>{{1, 20}, {2, 60}, {3, 150}, {0, 150}, {2, 190}, {2, 230}}) {
        EXPECT_EQ(Strike(0).size(), volleys * 2) << item->GetAwakening();
        EXPECT_EQ(GetLoss(*ghoul), loss) << item->GetAwakening();
        item->AwakeningUp();
    }
}

TEST_F(SoulAttackTest, LooksForSomebodyElseBetweenTwoBlows) {
    Begin(R"({"class": "SoulObjectSpawnAttack", "attackRepeatAtAwakening": [2], "repeatDelay": 0.4, "spawnPoint": "Target", "objectSpawnerGenerator": )" + MakeSpawner("SoulDamageObjectSpawnerGenerator") +
          R"(}, {"class": "PhysicsScanner", "maxScanLen": 8, "scanRadius": 9, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius"})");
    const WorldEnemy& next = Spawn("ghoul", {-6.0f, 0.0f});
    // 0.3 seconds end after the first volley and before the second, which is due at 0.4. The
    // target has to vanish in that gap for the scanner to be asked for a new one.
    Strike(0, 0.3);
    EXPECT_EQ(GetLoss(*ghoul), 20);
    ghoul->Despawn(true);
    engine.RunFor(1.0);
    EXPECT_EQ(GetLoss(next), 20);
}

TEST_F(SoulAttackTest, StrikesAtItsSummonersSideToo) {
    Begin(R"({"class": "SoulObjectSpawnAttack", "spawnPoint": "AttackPoint", "manageObject": true, "delayBeforeAttackFinish": 0.3, "objectSpawnerGenerator": )" + MakeSpawner("SoulDamageObjectSpawnerGenerator") +
          R"(}, {"class": "SoulObjectSpawnAttack_Extensions_ObjectSpawnToSummoner", "enabledAtAwakening": [true]})");
    // Only now is there a summoner to move, since Begin creates it. At 50 it is far out of the
    // pet's own reach, so the 20 damage to the far ghoul can only come from the two extra clouds
    // at the summoner's side.
    summoner->GetTransform().SetPosition({50.0f, 0.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {50.5f, 0.0f});
    EXPECT_EQ(Strike(0).size(), 4u);
    EXPECT_EQ(far.GetDamageable()->GetHealth(), 980);
}

TEST_F(SoulAttackTest, EveryThirdShotIsAnother) {
    Begin(R"({"class": "SoulShootingAttack", )" + MakeLauncher() + R"(}, {"class": "SoulShootingAttack_Extensions_SwapProjectile", "enabledAtAwakening": [true],
        "projectileSpawn": {"referenceGo": "data/comet"}, "shootCountForSwap": 3, "damageMultiplier": 4})");
    // The shot count lives on between attacks: shots 3 and 6 of the seven are comets with four
    // times the damage, which gives 5 * 10 + 2 * 40 = 130.
    for (int i = 1; i <= 7; ++i) EXPECT_EQ(Strike(0), std::vector<std::string>{i % 3 == 0 ? "Comet" : "Bolt"}) << i;
    EXPECT_EQ(GetLoss(*ghoul), 5 * 10 + 2 * 40);
    EXPECT_EQ(summoner->absorbed, 0.0f);
    // Leaves 1000 - 130 - 865 = 5 health, so the eighth shot, a bolt with 10 damage, kills.
    ghoul->GetDamageable()->TakeDamage(865);
    Strike(0);
    EXPECT_FLOAT_EQ(summoner->absorbed, 0.1f) << "only what kills gives soul back";
}

TEST_F(SoulAttackTest, ChoosesTheLauncherForTheSoulThatItHasBought) {
    // The stats text is put before Hits, so it must be empty or end in a comma.
    const auto launcher = [](int count, const char* stats) {
        return R"({"class": "SoulTargetLauncherGenerator", "projectileSpawn": {"referenceGo": "data/comet"}, "launcherStats": {"projectileCount": )" + std::to_string(count) + "}, " + stats + Hits + "}";
    };
    // The list is indexed by the steps bought, and its last entry serves for higher counts. No
    // step gives 1 projectile, one step 3 + 2 * 1 = 5, and two steps 3 + 2 * 2 = 7.
    Begin(R"({"class": "SoulShootingAttack", "extensionReadyFirst": true, )" + MakeLauncher() + R"(}, {"class": "SoulShootingAttack_Extensions_SwapLauncher", "enabledAtAwakening": [true],
        "projectileLauncherGeneratorAtSoul": [)" + launcher(1, "") + "," + launcher(3, R"("soulStats": {"projectileCount": 2}, )") + "]}");
    EXPECT_EQ(Strike(0).size(), 1u);
    EXPECT_EQ(Strike(10).size(), 5u);
    EXPECT_EQ(Strike(20).size(), 7u) << "the last one for all that is more";
}

TEST_F(SoulAttackTest, CastsWhatGrowsWithSoul) {
    const std::string spawner = MakeSpawner("DamageObjectSpawnerGenerator");
    Begin(R"({"class": "SoulSkillAttack", "canAttackWithoutTarget": true, "skillGenerator": {"class": "SoulSkillGenerator", "skillActionGenerators": [
        {"class": "SoulRushGenerator", "duration": 60, "maxDash": 3, "dashScanRadius": 30, "rushOverDist": 2, "rushDOSpawnerGenerator": )" + spawner +
          R"(, "rushEffectGenerator": {"class": "RushEffectGenerator", "duration": 60, "rushSpeed": 20}, "soulStats": {"maxDash": 2}}]}})");
    ghoul->Despawn(true);
    summoner->soul = 20;
    pet->GetAttackable()->Attack();
    int dashes = 0;
    Vec2 place = GetPlace(*pet), direction(0.0f);
    // The frame limit keeps a rush that never ends from hanging the test; the check of IsAttacking
    // after the loop then fails.
    for (int i = 0; i < 60 * 30 && pet->GetAttackable()->IsAttacking(); ++i) {
        engine.RunFrame();
        const Vec2 way = GetPlace(*pet) - place;
        place = GetPlace(*pet);
        // A frame without movement has no direction, and normalizing a zero vector would spoil the
        // comparison.
        if (glm::length(way) < 0.001f) continue;
        // Counts a dash whenever the heading turns by more than about 0.8 degrees. The first
        // movement counts too, because its dot product with the zero vector is 0. Expected are 3 +
        // 2 * 2 = 7 dashes for two steps of soul.
        dashes += glm::dot(glm::normalize(way), direction) < 0.9999f;
        direction = glm::normalize(way);
    }
    EXPECT_EQ(dashes, 7);
    EXPECT_FALSE(pet->GetAttackable()->IsAttacking());
}

TEST_F(SoulAttackTest, ComesDownOnItsTarget) {
    Begin(R"({"class": "SoulSkillAttack", "canAttackWithoutTarget": true, "skillGenerator": {"class": "SoulSkillGenerator", "skillActionGenerators": [
        {"class": "SoulMeteorGenerator", "meteorDOSpawnerGenerator": )" + MakeSpawner("DamageObjectSpawnerGenerator") + R"(, "soulStats": {"damageScale": 1}, "awakeningStats": {"damageScale": [5]}}]}})");
    // Stands 5 away from the first ghoul, where the pet lands. The plain radius of 2 falls short,
    // and with two steps the scale 1 + 2 * 1 = 3 makes it 6. The awakening scale of 5 must not
    // count for a pet that was never awakened, or the first strike would already reach this far.
    WorldEnemy& near = Spawn("ghoul", {6.0f, 0.0f});
    Strike(0);
    EXPECT_EQ(GetPlace(*pet), Vec2(1.0f, 0.0f));
    EXPECT_EQ(near.GetDamageable()->GetHealth(), 1'000);
    Strike(20);
    EXPECT_EQ(near.GetDamageable()->GetHealth(), 980) << "two steps make it three times as wide";

    // Without a target it comes down where it looks.
    ghoul->Despawn(true);
    engine.RunFor(1.0);
    // The pet still stands at (1, 0), so looking along y it has to land one unit ahead, at (1, 1).
    pet->UpdateForward({0.0f, 1.0f, 0.0f});
    pet->GetAttackable()->Attack();
    engine.RunFor(1.0);
    EXPECT_NEAR(glm::length(GetPlace(*pet) - Vec2(1.0f, 1.0f)), 0.0f, 0.01f);
}
