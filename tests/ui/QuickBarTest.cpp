/*
 * Plays with the skill bars of the game screen on top of a running battle. The fixture spawns the
 * hero's unit, makes it the local player and then reports the game as loaded. The tests give the
 * hero skills, tap widgets by their path and compare two sides: what the hero has equipped and
 * what the bar shows. Later tests lend the whole group of bars to a menu and take it back, and
 * build a bar of their own from a prefab.
 */
#include "battle/game/BattleUi.h"
#include "battle/units/IPlayerGo.h"
#include "engine/ui/Image.h"
#include "progression/equipment/IEquipment.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "tests/ui/HudTest.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/hud/equipments/UIGame_SkillEquipments.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/screens/UIManager.h"

using enum UIGame_EquipmentsGroup::EEquipmentsType;

/// The bars above the home tabs, with two skills.
class QuickBarTest : public HudTest {
protected:
    // Ends with a slash, so that a bar's name can be put right behind it.
    static constexpr const char* Bars = "Screen/SafeArea/Quick/Home/QuickBars/Bars/";

    QuickBarTest() {
        const HeroInitializationArgs args(&GetHero());
        auto& hero = game.SpawnGameEntity(GetSpawn("player_unit"), Vec3(0.0f), &args);
        // The local player has to be known before the game is reported as loaded in the next step.
        game.SetLocalPlayer(dynamic_cast<IPlayerGo*>(&hero));
        BattleUi::Get().OnGameLoaded(game);
    }

    /// One that the player has now.
    ItemSkill& Own(uint32_t id) {
        // Looks the item up by id and gains one of it. The cast to a reference below throws if the
        // id belongs to something other than a skill.
        InventoryItem& skill = *Ref<InventoryItem>(GetInventory().GetInventoryItemById(id));
        skill.Gain(1);
        return dynamic_cast<ItemSkill&>(skill);
    }
    SkillEquipments& GetSkills() { return GetHero().GetSkillEquipments(); }
    UIGame_EquipmentsGroup& GetGroup() { return *UIManager::GetLoadedUIFirst<UIGame>()->GetEquipmentsGroup(); }
    // The names count from one and the code from zero: what is equipped at index 1 lies in
    // "Skill/Slots/2".
    std::string GetSlot(int number) { return std::string(Bars) + "Skill/Slots/" + std::to_string(number); }
};

TEST_F(QuickBarTest, ATapCastsASkillThatThenRests) {
    ItemSkill& skill = Own(2);
    EXPECT_TRUE(GetSkills().Equip(&skill, 1));
    // Waits out a whole cooldown first, so that the skill is ready and its cover empty before the
    // first tap.
    engine.RunFor(skill.GetCooldownTime() + 0.1);
    const Image& wait = Get<Image>(GetSlot(2) + "/Wait");
    EXPECT_EQ(wait.GetFill(), 0.0f);
    Tap(GetSlot(1));
    EXPECT_TRUE(skill.IsReady()) << "nothing lies there";

    Tap(GetSlot(2));
    EXPECT_FALSE(skill.IsReady());
    engine.RunFor(1.06);
    // The cover shows the share of the cooldown that is left: with 4 of 5 seconds to go it would
    // be 0.8. The tolerance allows for a picture that is slightly behind the clock.
    EXPECT_NEAR(wait.GetFill(), skill.GetTimeLeftUntilNextCasting() / skill.GetCooldownTime(), 0.02f);
    // Three characters are one digit, the point and one decimal, as in "3.9".
    EXPECT_EQ(GetText(GetSlot(2) + "/Seconds").size(), 3u) << "with one decimal";
    engine.RunFor(skill.GetCooldownTime());
    EXPECT_EQ(GetText(GetSlot(2) + "/Seconds"), "");
}

TEST_F(QuickBarTest, WhatWaitsIsPutOnWithATap) {
    ItemSkill& first = Own(1);
    ItemSkill& second = Own(2);
    UIGame_Equipments& bar = GetGroup().GetEquipments(Skill);
    const auto isLit = [&] { return bar.GetSlot(1).IsEquipModeActivated(); };
    bar.ActivateEquipMode(&first);
    EXPECT_TRUE(isLit());
    // Just the slots that are open already light up for a waiting skill.
    EXPECT_FALSE(bar.GetSlot(3).IsEquipModeActivated()) << "it opens later";
    // In this mode a tap puts the waiting skill into the slot and ends the mode. Outside it, the
    // same tap casts.
    Tap(GetSlot(2));
    EXPECT_EQ(GetSkills().GetEquipment(1), &first);
    EXPECT_FALSE(isLit());
    EXPECT_EQ(Get<Image>(GetSlot(2) + "/Icon").GetPicture(), first.GetIcon());

    // Another preset is a change too. It has its own things.
    bar.ActivateEquipMode(&second);
    // Changing the preset ends the mode without equipping: the second skill lands nowhere, and
    // index 1 of the new preset is empty.
    Tap(std::string(Bars) + "Skill/Presets/Second");
    EXPECT_FALSE(isLit());
    EXPECT_FALSE(GetSkills().GetEquipment(1));
    EXPECT_FALSE(Get<Image>(GetSlot(2) + "/Icon").IsRunning());

    *EquipmentPresets::IsGlobalEnabled = false;
    // With presets switched off the tap must be refused on both sides: the hero keeps preset 1,
    // and the tab that was tapped doesn't stay lit.
    Tap(std::string(Bars) + "Skill/Presets/First");
    EXPECT_EQ(GetSkills().GetPresets().GetActivatedPresetId(), 1u);
    EXPECT_EQ(Get<UITabGroup>(std::string(Bars) + "Skill/Presets").GetActivatedTab()->GetIndex(), 1) << "the tab goes back";
}

TEST_F(QuickBarTest, MenusBorrowTheBarsAndGiveThemBack) {
    Tap("Screen/SafeArea/Quick/Change");
    // Choosing a kind shows its bar and closes the selection. Pet is therefore the type that has
    // to come back at the end.
    Tap("Screen/SafeArea/PresetSelection/Panel/Tabs/Pet");
    EXPECT_TRUE(Find(std::string(Bars) + "Pet").IsActiveInTree());
    EXPECT_FALSE(Find("Screen/SafeArea/PresetSelection").IsActive());

    // Remembered before the group moves, to compare with once it is given back.
    SceneObject& home = *GetGroup().GetObject().GetParent();
    SceneObject& menu = Find("Popups/SafeArea");
    GetGroup().ActivateEquipmentsGroupTemporarily(FruitRoot, menu);
    // The menu is opened anew while it is open.
    UIGame_Equipments& roots = GetGroup().ActivateEquipmentsGroupTemporarily(FruitRoot, menu);
    EXPECT_EQ(GetGroup().GetObject().GetParent(), &menu);
    EXPECT_TRUE(roots.GetObject().IsActiveInTree());
    // Slots are numbered on from where a bar's stretch starts, so the second slot being 7 means
    // that this one starts at 6.
    EXPECT_EQ(roots.GetSlot(1).GetSlot(), 7);
    // Another stage begins behind it.
    BattleUi::Get().OnGameUnloaded(game);
    // A new stage must not pull the bars out of the menu that has borrowed them.
    BattleUi::Get().OnGameLoaded(game);
    EXPECT_TRUE(roots.GetObject().IsActiveInTree());
    GetGroup().ResetEquipmentsGroupParent();
    EXPECT_EQ(GetGroup().GetObject().GetParent(), &home);
    EXPECT_EQ(GetGroup().GetActiveEquipmentsType(), Pet);
}

TEST_F(QuickBarTest, SlotsBeyondTheStretchAreNone) {
    std::string slots;
    for (int i = 0; i < 6; ++i) slots += std::string(i ? ", " : "") + R"({"prefab": "ui/hud/equipment_slot"})";
    WriteContent("bar.json", R"({"class": "Prefab", "prefab": "ui/hud/quick_bar", "name": "Bar", "UIGame_Equipments": {"slotContainer": "Slots", "presetTabGroup": "Presets",
        "slotStartIndex": 4, "slotEndIndex": 7}, "children": [{"name": "Slots", "children": [)" + slots + "]}]}");
    // Opens the folder again, so that the prefab just written is found by Require().
    engine.GetAssets().Open(GetFolder());
    const auto& bar = *Instantiate(engine.GetAssets().Require<Prefab>("bar")).GetComponent<UIGame_Equipments>();
    std::vector<int32_t> shown;
    for (const auto& slot : bar.GetSlotAll()) shown.push_back(slot->GetSlot());
    // Both ends belong to the stretch: 4 to 7 takes four of the six slots, and the two left over
    // get -1.
    EXPECT_EQ(shown, (std::vector<int32_t>{4, 5, 6, 7, -1, -1}));
}
