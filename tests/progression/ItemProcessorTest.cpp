/*
 * Runs the operations of ItemProcessorClient on a started player and checks three things: the
 * returned result, the amounts and levels left behind, and what the subscribed events were told.
 * Items and gold come from the wardrobe fixture. Within a test the purse and the levels carry over
 * from one call to the next, so the expected numbers hold only in this order.
 */
#include "progression/equipment/Equipment.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/skills/ItemSkill.h"
#include "tests/support/WardrobeTest.h"

using Processor = ItemProcessorClient;

class ItemProcessorTest : public WardrobeTest {
protected:
    ItemProcessorTest() { Start(); }

    InventoryItem& GetGold() { return Get<InventoryItem>(Gold); }
};

TEST_F(ItemProcessorTest, LevelsArePaidTogetherOrNotAtAll) {
    GetGold().Gain(100);
    // The handler overwrites this list at each event, so it shows what the latest successful call
    // reported.
    std::vector<Item*> grown;
    const Subscription onLevelUp = Processor::OnItemLevelUpEvent->Add([&](const std::vector<Item*>& items) { grown = items; });
    const TryResult refused = Processor::ProcessLevelUp(GetInventory(), &Get(Axe), 1);
    EXPECT_FALSE(refused) << "he doesn't own it";
    EXPECT_EQ(refused.Text.Text, "Item_LevelUpFailed");
    Item& axe = Own(Axe);
    // At 10 gold a level, eleven levels would cost 110 against the 100 he has. The request is
    // refused as a whole instead of being cut to ten, and a count of zero is refused as well.
    EXPECT_FALSE(Processor::ProcessLevelUp(GetInventory(), &axe, 11));
    EXPECT_FALSE(Processor::ProcessLevelUp(GetInventory(), &axe, 0));
    EXPECT_EQ(GetGold().GetAmount(), 100);
    axe.SetLevel(17, false);
    // A count above what is left is cut at the last level: from 17 to 20 are three levels, and 100
    // - 30 leaves 70.
    EXPECT_TRUE(Processor::ProcessLevelUp(GetInventory(), &axe, 10)) << "three are left, for 30 gold";
    EXPECT_EQ(axe.GetLevel(), 20);
    EXPECT_EQ(GetGold().GetAmount(), 70);
    EXPECT_EQ(grown, std::vector{&axe});

    // All of them, as far as the gold goes: the last one first.
    std::vector items{&axe, &Own(Sword), &Get(Scythe), &Own(Ring)};
    // The list is changed by the call and comes back with only what has grown. The axe is at its
    // last level, the scythe isn't owned, and the ring takes all 70 gold for seven levels before
    // the sword has its turn.
    EXPECT_TRUE(Processor::ProcessLevelUp(GetInventory(), items));
    EXPECT_EQ(items, std::vector{&Get(Ring)});
    EXPECT_EQ(grown, items);
    EXPECT_EQ(Get(Ring).GetLevel(), 7);
    // The purse is empty now, so nothing grows. The ring, which was in the list, is taken out too.
    EXPECT_FALSE(Processor::ProcessLevelUp(GetInventory(), items));
    EXPECT_TRUE(items.empty());

    // What isn't worn gets a level only where that is a hundredth.
    GetGold().Gain(1015);
    items = {&Get(Sword), &Get(Ring)};
    Get(Ring).SetLevel(19, false);
    // The ring's last level takes 10 of 1,015. The sword's first is still within a hundredth of
    // the 1,005 left, but for its second only 995 remain, and a hundredth of that is less than 10.
    EXPECT_TRUE(Processor::ProcessLevelUp(GetInventory(), items, 1));
    EXPECT_EQ(Get(Ring).GetLevel(), 20);
    EXPECT_EQ(Get(Sword).GetLevel(), 1);
}

TEST_F(ItemProcessorTest, APotentialIsPaidWhole) {
    Item& scythe = Own(Scythe);
    GetGold().Gain(119);
    scythe.SetLevel(1, false);
    EXPECT_FALSE(Processor::ProcessPotentialUp(GetInventory(), &scythe)) << "it needs level 2";
    scythe.LevelUp();
    EXPECT_FALSE(Processor::ProcessPotentialUp(GetInventory(), &scythe)) << "two prices of 60";
    // Neither of the two prices may be taken when only one of them can be paid.
    EXPECT_EQ(GetGold().GetAmount(), 119);
    GetGold().Gain(1);
    EXPECT_TRUE(Processor::ProcessPotentialUp(GetInventory(), &scythe));
    EXPECT_EQ(GetGold().GetAmount(), 0);
    EXPECT_FALSE(Processor::ProcessPotentialUp(GetInventory(), &scythe)) << "there is no other";
}

TEST_F(ItemProcessorTest, FiveMakeOne) {
    Own(Axe, 25);
    Get(Sword).Gain(0);
    // 25 axes make five swords at most, so a sixth is refused, and so is a request for none.
    EXPECT_FALSE(Processor::ProcessSynthesis(GetInventory(), &Get(Axe), 6));
    EXPECT_FALSE(Processor::ProcessSynthesis(GetInventory(), &Get(Axe), 0));
    // Five rings would be enough by number, yet they can't be combined.
    EXPECT_FALSE(Processor::ProcessSynthesis(GetInventory(), &Own(Ring, 5), 1));
    // What was made on the way is used up too.
    std::vector<InventoryItem*> changed;
    const Subscription onSynthesized = Processor::OnItemSynthesizedEvent->Add([&](const std::vector<InventoryItem*>& items) { changed = items; });
    // Works through the list in its order: 25 axes become 5 swords, and these become 1 scythe. One
    // scythe is too few to go on, but it has changed and is reported with the others.
    EXPECT_TRUE(Processor::ProcessSynthesis(GetInventory(), {&Get(Axe), &Get(Sword), &Get(Scythe)}));
    EXPECT_EQ(Get(Axe).GetAmount(), 0);
    EXPECT_EQ(Get(Sword).GetAmount(), 0);
    EXPECT_EQ(Get(Scythe).GetAmount(), 1);
    EXPECT_EQ(changed, (std::vector<InventoryItem*>{&Get(Axe), &Get(Sword), &Get(Scythe)}));

    Get(Axe).Gain(13);
    // Ten of the 13 axes become two swords and three stay. The swords remain because they aren't
    // in the list this time.
    EXPECT_TRUE(Processor::ProcessSynthesis(GetInventory(), {&Get(Axe)}));
    EXPECT_EQ(Get(Axe).GetAmount(), 3);
    EXPECT_EQ(Get(Sword).GetAmount(), 2);
}

TEST_F(ItemProcessorTest, TheBestIsRecommended) {
    const int32_t levels[] = {1, 3, 4, 9, 9};
    std::vector<Item*> skills;
    for (uint32_t i = 0; i < 5; ++i) {
        skills.push_back(&Own(Skill + i));
        skills.back()->SetLevel(levels[i], false);
    }
    std::vector<bool> told;
    const Subscription onRecommended = Processor::OnEquipRecommendedEvent->Add([&](bool success) { told.push_back(success); });
    SkillEquipments& worn = GetHero().GetSkillEquipments();
    constexpr auto active = static_cast<int32_t>(ESKillType::Active);
    // Slot 0 starts with the weakest skill, which the recommendation has to replace.
    EXPECT_TRUE(worn.Equip(&Get<ItemSkill>(Skill), 0));
    EXPECT_TRUE(Processor::ProcessRecommendedEquip(worn, active, skills));
    // Level alone doesn't decide: level 4 goes to slot 0, level 3 to slot 1 and one of the two at
    // level 9 to slot 2, while Skill + 3 stays out in spite of its 9.
    const uint32_t best[] = {Skill + 2, Skill + 1, Skill + 4};
    for (int32_t slot = 0; slot < 3; ++slot) EXPECT_EQ(worn.GetEquipment(slot), &Get<ItemSkill>(best[slot])) << slot;
    // The best are worn already, so nothing would change; that counts as a failure with a text of
    // its own.
    const TryResult again = Processor::ProcessRecommendedEquip(worn, active, skills);
    EXPECT_FALSE(again);
    EXPECT_EQ(again.Text.Text, "Item_RecommendedEquipAlready");
    EXPECT_FALSE(Processor::ProcessRecommendedEquip(worn, active, {}));
    // While nothing can be put on, nobody is told that it was.
    worn.UnequipAll();
    *Equipments::IsGlobalEnabled = false;
    EXPECT_FALSE(Processor::ProcessRecommendedEquip(worn, active, skills));
    *Equipments::IsGlobalEnabled = true;
    // Four calls leave three entries, so one of the refusals was not told at all.
    EXPECT_EQ(told, (std::vector{true, false, false}));
}
