/*
 * Taps through the hero's menus in the running game and checks the player's data behind them:
 * equipment, pets, title abilities and runes. The constructor starts on a fresh device folder,
 * names the hero and goes on into the battle. A test then sets amounts or levels directly, plays a
 * script and reads the result from the local user. Play expects an empty answer each time, so a
 * tap that finds nothing is reported together with its script.
 */
#include "tests/startup/StartupTest.h"

#include "progression/equipment/Equipments.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/equipment/PetStatus.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"

/// A newcomer who opens his menus while the battle goes on.
class HeroMenuTest : public testing::Test {
protected:
    HeroMenuTest() { Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nwait Next\ntap Next\nstep 0.5"); }

    void Play(const std::string& script) { EXPECT_EQ(run->Play(script), "") << script; }
    void OpenPage(const std::string& menu, const std::string& tab) { Play("tap Menu/Tabs/" + menu + "\nstep 0.5\ntap " + tab + "\nstep 0.5"); }
    void StartAgain() {
        // The old program has to end before the next one starts on the same folder. References
        // into the old user's data must not be used after this.
        run.reset();
        run = std::make_unique<ProgramRun>(device.GetPath());
        Play("wait Start 1\ntap Start\nstep 5");
    }

    static Hero& GetHero() { return UserClient::GetLocal()->GetHero(); }
    InventoryItem& Get(const std::string& data) const {
        return *UserClient::GetLocal()->GetInventory().GetInventoryItemById(run->engine.GetAssets().Find("data/items/" + data)->guid.GetShortId());
    }
    // The cast is to a reference, so an item that can't be worn throws std::bad_cast.
    EquippableItem& GetItem(const std::string& data) const { return dynamic_cast<EquippableItem&>(Get(data)); }
    /// The slots that hold something, such as "01".
    static std::string GetWorn(const Equipments& equipments) {
        std::string worn;
        for (const EquipmentSlot& slot : equipments.GetSlotAll()) worn += slot.HasEquipment() ? std::to_string(slot.GetSlotIndex()) : "";
        return worn;
    }

    // Declared before run, whose initialiser reads its path, and so destroyed after it.
    TemporaryFolder device;
    std::unique_ptr<ProgramRun> run = std::make_unique<ProgramRun>(device.GetPath());
};

TEST_F(HeroMenuTest, ThingsAreCombinedLevelledAndWorn) {
    // Five swords make one axe: 13 are two fives and a rest of 3, so 3 swords and 2 axes are
    // expected.
    Get("sword").SetAmount(13);
    Get("gold").SetAmount(0);
    OpenPage("Character", "EquipmentTab");
    Play("tap SynthesizeAll\nstep 0.3");
    EXPECT_EQ(Get("sword").GetAmount(), 3);
    EXPECT_EQ(Get("weapons/axe").GetAmount(), 2);

    // The gold pays for exactly one step from level 0, so levelling all shows which item comes
    // first.
    Get("gold").SetAmount(GetItem("sword").GetLevelUpCost(0).Amount);
    Play("tap LevelUpAll\nstep 0.3");
    EXPECT_EQ(GetItem("sword").GetLevel(), 1) << "what is worn comes first";
    Play("tap Recommended\nstep 0.3");
    EXPECT_TRUE(GetItem("weapons/axe").IsEquipped());

    StartAgain();
    EXPECT_EQ(GetItem("sword").GetLevel(), 1) << "the menu was open";
    EXPECT_TRUE(GetItem("weapons/axe").IsEquipped());
}

TEST_F(HeroMenuTest, APetGoesWhereThePlayerTaps) {
    const Equipments& pets = GetHero().GetPetStatus().GetEquipments();
    Play("tap Menu/Tabs/Pets\nstep 0.5\ntap Hound\nstep 0.5\ntap Buttons/Equip\nstep 0.5");
    // Equip only makes the pet wait for a place. Nothing is worn until a slot is tapped.
    EXPECT_EQ(GetWorn(pets), "");
    const std::string ready = "tap Hound\nstep 0.5\ntap Buttons/Equip\nstep 0.5\n";
    Play(ready + "tap Hound\nstep 0.5\nkey Escape\nstep 0.5\ntap Pet/Slots/1\nstep 0.3");
    EXPECT_EQ(GetWorn(pets), "") << "a popup has come between";
    Play(ready + "tap Pet/Slots/3\nstep 0.3");
    EXPECT_EQ(GetWorn(pets), "") << "that place is still locked";
    // A tap on a locked slot doesn't end the waiting, so the pet needn't be made ready again. The
    // menu counts its slots from 1 and the data from 0, hence "0".
    Play("tap Pet/Slots/1\nstep 0.3");
    EXPECT_EQ(GetWorn(pets), "0");
    Play("key Escape\nstep 0.5\nwait Skill/Slots/1 1");
}

TEST_F(HeroMenuTest, DiceRollForATitleThatWasWonUntilTheyAreGood) {
    Get("dice").SetAmount(1000);
    // Each turn of the loop adds just what the current level still lacks, so the hero climbs one
    // level at a time up to 20.
    LevelSystem& level = GetHero().GetLevelSystem();
    while (level.GetStep() < 20) level.AddExp(level.GetExpForLevelUp() - level.GetExp());
    OpenPage("Character", "PromoTab");
    Play("tap Tier/Dice\nstep 0.5\ntap Body/Dice\nstep 0.3");
    EXPECT_EQ(Get("dice").GetAmount(), 1000) << "nothing is open yet";
    GetHero().GetPromos().GetPromoByIndex(0)->Clear();
    const AbilitySlot& slot = GetHero().GetPromos().GetPromoByIndex(0)->GetAbilitySlot();

    Play("step 0.3\nhold Body/Dice 30\nwait Message 1");
    // Has to stop the test on failure, since the next line reads the ability through the slot.
    ASSERT_FALSE(slot.IsEmpty());
    EXPECT_GE(slot.GetPromoAbility()->Grade, 3);
    const int64_t left = Get("dice").GetAmount();
    EXPECT_LT(left, 1000);
    // The first Cancel answers the question that ended the hold. The next tap on the dice asks
    // again and is cancelled too, and after Keep a tap does nothing, so no step costs dice.
    Play("tap Cancel\nstep 0.3\ntap Body/Dice\nwait Message 1\ntap Cancel\nstep 0.3\ntap Tier1/Keep\ntap Body/Dice\nstep 0.3");
    EXPECT_EQ(Get("dice").GetAmount(), left) << "a good one isn't rolled away unasked, a protected one not at all";
}

TEST_F(HeroMenuTest, FiveRunesMakeABetterOne) {
    LevelSystem& level = GetHero().GetLevelSystem();
    while (level.GetStep() < 20) level.AddExp(level.GetExpForLevelUp() - level.GetExp());
    Get("runes/ash").SetAmount(14);
    Get("runes/bone").SetAmount(5);
    OpenPage("Character", "RuneTab");
    Play("tap AshRune\nstep 0.5\ntap Choice/All\ntap Choice/More\nstep 0.1");
    // All chooses two syntheses, and More can't go beyond: 14 - 2 * 5 = 4 ash and 5 + 2 = 7 bone
    // are shown. Less goes back to one, which leaves 9 and 6.
    Play("wait 4 1\nwait 7 1\ntap Choice/Less\ntap Body/Synthesize\nstep 0.3");
    EXPECT_EQ(Get("runes/ash").GetAmount(), 9);
    EXPECT_EQ(Get("runes/bone").GetAmount(), 6);
    // The 9 ash runes hold one more five, which gives 4 and 7. The bone runes would be enough for
    // a synthesis, but stay.
    Play("key Escape\nstep 0.5\ntap Bulk\nstep 0.3");
    EXPECT_EQ(Get("runes/ash").GetAmount(), 4);
    EXPECT_EQ(Get("runes/bone").GetAmount(), 7) << "only those up to the chosen grade";
}
