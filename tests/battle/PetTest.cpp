/*
 * Gives a summoner a pet and checks how it follows, wanders, jumps and fights under different
 * state machines. Each test first writes the pet's prefab with the mind it needs, then calls
 * Start, then SpawnPet. The unit on the field is initialized from a Pet that the fixture owns, so
 * a test can awaken that Pet and watch the unit's stats change while it lives. The summoner stands
 * at the origin, so a pet's distance from it is the length of its place.
 */
#include "battle/tree/ISummoner.h"
#include "battle/units/WorldPet.h"
#include "framework/GameLayers.h"
#include "progression/equipment/Pet.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

/// Calls pets and has no tree.
class PlainSummoner final : public Component, public ISummoner {
public:
    SceneObject& GetSummonerObject() const override { return GetObject(); }
    IDeathTree* GetDeathTree() const override { return nullptr; }
    int ConsumeCadavers(int, std::vector<Vec3>&) override { return 0; }
};

class PetTest : public UnitTest {
protected:
    /// With a speed of 2 that grows with its awakening, and a reach of 1.5.
    PetTest() {
        WriteContent("data/gold.json", R"({"class": "CurrencyData"})");
        // Awakening adds 0 to the speed at the first level and 1 at the next, so one AwakeningUp
        // turns 2 into 3. It costs one piece of gold, which is why that item is written first.
        WriteContent("data/bones.json", R"({"class": "PetData", "hasAwakening": true, "maxAwakening": 1,
            "awakeningUpCost": {"item": "data/gold", "costAmount": "Constant", "amount": 1}, "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "evolutionPresets": [{
            "baseStats": {"Health": 100, "AttackDamage": 10, "MoveSpeed": 2, "AttackSpeed": 2, "AttackRange": 1.5}, "awakeningStats": {"moveSpeed": [0, 1]}}]})");
        // A ghoul has too much health to fall during a test, so any blow shows as a loss and it
        // stays on the field. A rat has 20, which is two blows of 10.
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})", R"("Health": 1000000)");
        WriteUnit("rat", R"({"class": "EmptyAttack"})", R"("Health": 20)");
    }

    // The mind is pasted behind an opening quote. It has to begin with the bare class name, close
    // the quote itself and then add its fields, while the closing brace is supplied here.
    void WritePet(const std::string& mind, const std::string& movement = R"({"class": "UnitMovement"})") {
        WriteContent("data/pet.json", R"({"class": "Prefab", "name": "Pet", "layer": "Friendly", "components": [{"class": "WorldPet", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "Damageable"}, )" + movement + ", " + Melee + R"(,
            {"class": "PhysicsScanner", "maxScanLen": 16, "scanRadius": 4, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "OutOfAttackRange", "radius": "ScanRadius"},
            {"class": "PetAI", "stateMachineGenerator": {"class": ")" + mind + "}}]}");
    }

    // Meant for one pet in a test: a second call would replace the Pet that the first unit was
    // initialized with. The arguments themselves only have to last for the spawn.
    WorldPet& SpawnPet(Vec2 place) {
        summoner = &engine.GetScene().MakeObject("Summoner").AddComponent<PlainSummoner>();
        pet = std::make_unique<Pet>(engine.GetAssets().Require<PetData>("data/bones"), 1);
        pet->SetUser(GetUser());
        const PetInitializationArgs args(*pet, *summoner);
        return dynamic_cast<WorldPet&>(game.SpawnGameEntity(GetSpawn("pet"), Vec3(place, 0.0f), &args));
    }

    std::unique_ptr<Pet> pet;
    PlainSummoner* summoner = nullptr;
};

TEST_F(PetTest, HurriesBackToItsSummoner) {
    WritePet(R"(FollowPetStateMachineGenerator", "followDistance": 1, "maxFollowDistance": 5, "backFollowSpeed": 8)");
    Start();
    WorldPet& unit = SpawnPet({20.0f, 0.0f});
    const auto& stats = dynamic_cast<UnitStats&>(*unit.GetUnitStats());
    // At 20 units it is far beyond the maxFollowDistance of 5, so it has the faster speed before
    // the first frame.
    EXPECT_EQ(stats.GetTotalMoveSpeed(), 8.0f);
    WorldEnemy& onTheWay = Spawn("ghoul", {10.0f, 0.0f});
    engine.RunFor(1.0);
    // Whatever switches it off and on meanwhile.
    unit.Deactivate();
    unit.Activate();
    // Four seconds at speed 8 would cover 32 units, more than enough for the 20.
    engine.RunFor(3.0);
    EXPECT_EQ(stats.GetTotalMoveSpeed(), 2.0f);
    EXPECT_LT(glm::length(GetPlace(unit)), 2.0f);
    // The way home led straight past this ghoul, and the pet did not stop to strike it.
    EXPECT_EQ(onTheWay.GetDamageable()->GetHealth(), 1000000);

    // Back home it fights again: 3 units away is inside the scanRadius of 4, and it has time to
    // walk into its reach of 1.5.
    WorldEnemy& near = Spawn("ghoul", {3.0f, 0.0f});
    engine.RunFor(5.0);
    EXPECT_LT(near.GetDamageable()->GetHealth(), 1000000);
}

TEST_F(PetTest, KeepsTheSpeedThatItGainsOnTheWayBack) {
    WritePet(R"(FollowPetStateMachineGenerator", "followDistance": 1, "maxFollowDistance": 5, "backFollowSpeed": 8)");
    Start();
    WorldPet& unit = SpawnPet({20.0f, 0.0f});
    engine.RunFor(0.5);
    // After half a second at speed 8 it has covered about 4 of 20 units, so the gain falls into
    // the time of the borrowed speed. Putting back a remembered 2 at the end would swallow it.
    pet->AwakeningUp();
    engine.RunFor(9.0);
    EXPECT_EQ(dynamic_cast<UnitStats&>(*unit.GetUnitStats()).GetTotalMoveSpeed(), 3.0f);
}

TEST_F(PetTest, GrowsWhileItFights) {
    WritePet(R"(WanderPetStateMachineGenerator", "wanderRadius": 2)");
    Start();
    WorldPet& unit = SpawnPet({0.0f, 0.0f});
    const auto& stats = dynamic_cast<UnitStats&>(*unit.GetUnitStats());
    pet->AwakeningUp();
    EXPECT_EQ(stats.GetTotalMoveSpeed(), 3.0f);
    for (int i = 0; i < 60; ++i) {
        engine.RunFor(0.1);
        // The first 1.1 seconds are not judged. After that the distance may be up to 1.5 + 1.6 =
        // 3.1, a little more than the wanderRadius of 2.
        if (i > 10) EXPECT_NEAR(glm::length(GetPlace(unit)), 1.5f, 1.6f);
    }
    // One unit away is within its reach of 1.5, so it can strike without a walk.
    WorldEnemy& ghoul = Spawn("ghoul", GetPlace(unit) + Vec2(1.0f, 0.0f));
    engine.RunFor(1.0);
    EXPECT_LT(ghoul.GetDamageable()->GetHealth(), 1000000);
}

TEST_F(PetTest, JumpsAndStrikesInBetween) {
    WritePet(R"(TeleportPetWanderStateMachineGenerator", "wanderRadius": 3)", R"({"class": "TeleportMovement", "teleportStartTime": 0.2, "teleportFinishTime": 0.2, "teleportInterval": 2})");
    Start();
    WorldPet& unit = SpawnPet({0.0f, 0.0f});
    int jumps = 0;
    Vec2 place = GetPlace(unit);
    // The frame runs in the loop's last clause, so continue still moves time on.
    for (double end = Time::Now() + 9.0; Time::Now() < end; engine.RunFrame()) {
        if (GetPlace(unit) == place) continue;
        ++jumps;
        place = GetPlace(unit);
        // The rat appears beside the pet's new place and well within reach, so it can be struck
        // before the next jump.
        Spawn("rat", place + Vec2(0.5f, 0.0f));
    }
    // The first jump lands after about 0.2 seconds and the others follow every 2, at 2.2, 4.2, 6.2
    // and 8.2, which makes five within 9 seconds.
    EXPECT_EQ(jumps, 5);
    // Each fell before the next jump.
    EXPECT_LE(game.GetWorld().GetGameEntityCount(), 2);
}
