/*
 * Takes a player's tree through growth, a restart and changes of equipment, and checks its saved
 * state and its power. The constructor writes the player, the tree and the plum before Start.
 * GetTree and GetPlum look their objects up anew on each call, so they also work after StartAgain.
 * One test compares the state after a restart with what the server holds; the other ties separate
 * stats to the tree's own and watches the power that a tracer draws from them.
 */
#include "game/tree/DeathTree.h"

#include "game/fruits/Fruit.h"
#include "game/stats/DeathTreeStats.h"
#include "game/tree/DeathTreeData.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/PromoProcessorClient.h"
#include "progression/growth/Promos.h"
#include "progression/items/Inventory.h"
#include "tests/support/ProgressTest.h"

/// A player with a tree of two shapes, and a fruit for its body.
class DeathTreeTest : public ProgressTest {
protected:
    DeathTreeTest() {
        WriteContent("data/player.json", R"({"class": "VT_PlayerData", "defaultDeathTree": "data/tree"})");
        // With maxStep 1 the tree can evolve once, from Sapling at index 0 to Willow at index 1.
        // The size of 8 goes with eight lockSettings, one for each slot.
        WriteContent("data/tree.json", R"({"class": "DeathTreeData", "levelSettings": {"maxStep": 10, "levelUpExp": {"BaseValue": 100}},
            "equippedFruitsSettings": {"size": 8, "maxPreset": 2, "lockSettings": [{}, {}, {}, {}, {}, {}, {}, {}]},
            "promos": {"class": "PromoSettings", "presetSlotLength": 1, "promos": [{"id": "00000005-0000-0000-0000-000000000000"}]},
            "evolutionSettings": {"maxStep": 1}, "evolutionPresets": [{"localizedName": {"str": "Sapling"}}, {"localizedName": {"str": "Willow"}}],
            "baseStats": {"Health": 1000, "Armor": 20, "FruitAttackDamage": 30, "MaxSoul": 101, "FinalMaxSoul": 1.5}})");
        // Holding one plum unlocks it, so the tests call Gain(1) before they equip it. The guid
        // begins with the 7 that GetPlum asks for.
        WriteContent("data/plum.json", R"({"class": "FruitData", "guid": "00000007-0000-0000-0000-000000000000", "fruitType": "Body",
            "lockSettings": {"unlockType": "ItemHolding", "goals": [7], "itemAmount": 1},
            "equippedAbilities": {"abilities": [{"abilityType": "Attribute", "className": "DeathTreeStatAbility", "attributeModifier": "PercentAdd", "valueType": "Incremental", "incrementalValue": {"BaseValue": 0.5},
                "attributeData": {"class": "UnitStatData", "localizedName": {"str": "Health"}}}]},
            "evolutionPresets": [{"isFormatNumber": true, "baseStats": {"PctDamage": 12345.9}}]})");
        Start();
    }

    DeathTree& GetTree() { return GetUser().GetDeathTree(); }
    // The cast to a reference throws std::bad_cast if item 7 isn't a Fruit.
    Fruit& GetPlum() { return dynamic_cast<Fruit&>(*GetInventory().GetItemById(7)); }
};

TEST_F(DeathTreeTest, GrowsAndRemembersIt) {
    // Each level costs 100, so 250 pays for two and leaves 50.
    GetTree().GetLevelSystem().AddExp(250);
    PromoProcessorClient::ProcessClear(GetTree().GetPromos().GetPromoByIndex(0));
    GetPlum().Gain(1);
    // The plum is a Body fruit: slot 0 refuses it and slot 5 takes it.
    EXPECT_FALSE(GetTree().GetFruitEquipments().Equip(&GetPlum(), 0));
    EXPECT_TRUE(GetTree().GetFruitEquipments().Equip(&GetPlum(), 5));

    StartAgain();
    EXPECT_EQ(GetTree().GetLevelSystem().GetStep(), 2);
    EXPECT_EQ(GetTree().GetLevelSystem().GetExp(), 50);
    EXPECT_EQ(GetTree().GetCurrentEvolutionPreset()->localizedName.str, "Willow");
    EXPECT_EQ(GetTree().GetFruitEquipments().GetEquipment(5), &GetPlum());
    // What was reported on the way is what the whole state says.
    EXPECT_EQ(GetUser().GetPersistentDataNew().deathTree.level.exp, server.deathTree.level.exp);
}

// The tree on the field has stats of its own, which share what the player's tree has collected.
TEST_F(DeathTreeTest, ItsPowerFollowsWhatItBears) {
    DeathTreeStats stats = CloneFields(GetTree().GetData().GetBaseStats());
    stats.Initialize();
    // Through this link a bonus that the player's tree gets from a fruit also reaches these stats,
    // which are a copy of the base values.
    stats.SetSharedModifierStats(GetTree().GetDeathTreeStats());
    stats.Activate();
    // 101 * 1.5 = 151.5, cut to 151.
    EXPECT_EQ(stats.GetTotalMaxSoul(), 151);

    DeathTreePowerTracer power("Up", "Down", stats);
    power.Activate();
    EXPECT_EQ(power.GetCurrentPower(), 1250);
    GetPlum().Gain(1);
    ASSERT_TRUE(GetTree().GetFruitEquipments().Equip(&GetPlum(), 5));
    // The plum adds half of the 1000 health, and the power rises by just these 500. The tracer
    // isn't activated again: it follows the change by itself.
    EXPECT_EQ(power.GetCurrentPower(), 1750);
    ASSERT_TRUE(GetTree().GetFruitEquipments().Unequip(5));
    EXPECT_EQ(power.GetCurrentPower(), 1250);
    // Ended in the reverse order of their start, since the tracer works on these stats.
    power.Deactivate();
    stats.Deactivate();
}
