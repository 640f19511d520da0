/*
 * Plays stages that have a death tree and checks what hangs on it: the stage is lost when it
 * falls, it stores soul and sells it in steps, and pets rise from cadavers with that soul.
 * TreeStageTest writes the data, and most expected numbers follow from the stats there. Items must
 * be unlocked on the server before Play, since a pet is equipped from the inventory afterwards.
 * The tests then move virtual time on and count what is on the field.
 */
#include "tests/game/TreeStageTest.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/WorldPet.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "game/stats/VT_HeroStats.h"
#include "game/damage/PetBasicAttackDamageProcessor.h"

TEST_F(TreeStageTest, ItsFallLosesTheStageOnce) {
    Play();
    engine.RunFor(1.0);
    ASSERT_FALSE(GetEnemies().empty());
    // An enemy without an attack, or with one that has no GetAttackable, passes here, because the
    // tree is then compared with itself.
    EXPECT_EQ(GetEnemies().front()->GetAttackable() ? GetEnemies().front()->GetAttackable()->GetTarget() : &GetTree().GetDamageable(), &GetTree().GetDamageable());
    EXPECT_EQ(GetEnemies().front()->GetDamageable()->GetMaxHealth(), 40) << "the tree weakens them";

    int lost = 0;
    const Subscription ends = Stage::OnStageFinishedEvent->Add([&](bool isClear, IStage&) { lost += !isClear; });
    for (const uint32_t worldId : {Grave, Pit}) {
        if (worldId == Pit) ASSERT_TRUE(Load(Pit, 1));
        // Reset after the load, so that a stage ended by changing worlds is not counted. Losing in
        // either world must lead back to Grave, with a running stage and a tree at full health.
        lost = 0;
        GetTree().GetDamageable().TakeDamage(5'000);
        engine.RunFor(1.0);
        EXPECT_EQ(lost, 1);
        EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Grave);
        EXPECT_TRUE(GetStage().IsStarted() && !GetStage().IsFinished());
        EXPECT_EQ(GetTree().GetDamageable().GetHealth(), 1'000);
    }
}

TEST_F(TreeStageTest, HoldsSoulAndGivesItInWholeSteps) {
    Play();
    WorldDeathTree& tree = GetTree();
    // Regeneration of 2 a second gives 4 soul, and the kill adds 0.05 of the maximum of 100, which
    // is 5.
    engine.RunFor(2.1);
    EXPECT_EQ(tree.GetSoul(), 4);
    Kill();
    EXPECT_EQ(tree.GetSoul(), 9);
    int changes = 0;
    const Subscription changed = tree.OnSoulChangedEvent.Add([&] { ++changes; });
    // 9 soul do not pay for a step of 10, and a negative amount is ignored; neither may raise the
    // event. Later 9 + 16 = 25 pay for two steps and leave 5, and 200 percent of 100 stops at the
    // maximum.
    EXPECT_EQ(tree.ConsumeSoul(10, 3), 0);
    tree.AbsorbSoul(-5);
    EXPECT_EQ(changes, 0);
    tree.AbsorbSoul(16);
    EXPECT_EQ(tree.ConsumeSoul(10, 3), 2);
    EXPECT_EQ(tree.GetSoul(), 5);
    tree.AbsorbSoulPct(2.0f);
    EXPECT_EQ(tree.GetSoul(), 100);
}

TEST_F(TreeStageTest, TheDeadRiseAndRestAgain) {
    server.inventory.items[7].isUnlocked = true;
    server.inventory.items[7].amount = 1;
    Play();
    ASSERT_TRUE(GetHero().GetPetStatus().GetEquipments().Equip(dynamic_cast<IEquipment*>(GetInventory().GetItemById(7)), 0));
    GetTree().AbsorbSoul(25);
    for (int i = 0; i < 3; ++i) GetSummoner().SummonCadaver({}, false);
    engine.RunFor(0.6);
    EXPECT_EQ(Count("Rat"), 5) << "one, and two for each of two steps of soul";
    EXPECT_EQ(GetTree().GetSoul(), 5);
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 1);

    // MaxCadaver is 7.9, and only whole cadavers count, so the rest of the twenty are refused.
    for (int i = 0; i < 20; ++i) GetSummoner().SummonCadaver({}, false);
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 7);
    engine.RunFor(4.0);
    EXPECT_EQ(Count("Rat"), 5) << "one life at a time";
    // Their time is over, and the next ones rise.
    engine.RunFor(2.0);
    EXPECT_EQ(GetSummoner().GetSummonedPetAll().size(), 1u);
    EXPECT_LT(GetSummoner().GetSummonedCadaverCount(), 7);
}

TEST_F(TreeStageTest, NoMoreRiseThanMay) {
    const std::string rat = R"({"class": "PetData", "petType": "Normal", "summonCost": {"cadaver": 1}, "guid": "00000008-0000-0000-0000-000000000000",
        "lockSettings": {"unlockType": "ItemHolding", "goals": [8], "itemAmount": 1}, "evolutionPresets": [{"spawn": {"referenceGo": "data/crow"}, "baseStats": {"LifeSpan": 5}, "summonCount": {"baseValue": 1}}]})";
    WriteContent("data/crow_data.json", rat);
    WriteContent("data/crow.json", R"({"class": "Prefab", "name": "Crow", "WorldPet": {}, "PlainAnimator": {}})");
    for (const int id : {7, 8}) {
        server.inventory.items[id].isUnlocked = true;
        server.inventory.items[id].amount = 1;
    }
    Play();
    GetSummoner().SummonCadavers(50.0f);
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 7);
    // The summoner's own supply is raised far above the limit too, and must stop at 7 like the
    // direct call.
    GetSummoner().GetHeroStats().CadaverSummonCount = 50.0f;
    engine.RunFor(4.0);
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 7);

    GetTree().AbsorbSoul(100);
    Equipments& pets = GetHero().GetPetStatus().GetEquipments();
    ASSERT_TRUE(pets.Equip(dynamic_cast<IEquipment*>(GetInventory().GetItemById(7)), 0));
    engine.RunFor(1.0);
    EXPECT_EQ(Count("Rat"), 7) << "one, and two for each of three steps, however much soul there is";
    // There is room for one: the next waits until its time is over.
    ASSERT_TRUE(pets.Equip(dynamic_cast<IEquipment*>(GetInventory().GetItemById(8)), 0));
    engine.RunFor(2.0);
    EXPECT_EQ(Count("Crow"), 0);
    engine.RunFor(4.0);
    EXPECT_EQ(Count("Crow"), 1);
}

TEST_F(TreeStageTest, PetsStrikeForTheirHero) {
    server.inventory.items[7].isUnlocked = true;
    server.inventory.items[7].amount = 1;
    Play();
    ASSERT_TRUE(GetHero().GetPetStatus().GetEquipments().Equip(dynamic_cast<IEquipment*>(GetInventory().GetItemById(7)), 0));
    for (int i = 0; i < 2; ++i) GetSummoner().SummonCadaver({}, false);
    engine.RunFor(0.6);
    const auto damage = PetBasicAttackDamageProcessorGenerator().GenerateDamageProcessor(*GetSummoner().GetSummonedPetAll().front()->worldPets.front());
    damage->UpdateValues();
    // 1001 * 1.5 = 1501.5 loses its fraction. The final damage builds on the cut value: 1501 * 2
    // for pets * 3 for bosses * 0.5 = 4503, where 1501.5 would give 4504.
    EXPECT_EQ(damage->GetDamage(), 1501);
    WorldDamageMultiplier::Current->petBasicAttackDamageMultiplier = 0.5;
    IDamageable& boss = *GetEnemies().front()->GetDamageable();
    boss.GetUnit().GetObject().SetTag("Boss");
    damage->ProcessDamage(boss);
    EXPECT_EQ(damage->GetFinalDamage(), 4503);
}
