/*
 * Plays the character menu by taps and holds over a running battle screen, and checks its labels,
 * the state of its buttons and the gold that is left. The fixture hands its own growth data, menus
 * and a menu with two tags to HudTest, which writes them before the engine starts; then it sets up
 * the hero and menu managers and loads the game. Open brings up the menu as the player would,
 * while OpenTwoTags only asks for the popup. Part, Text, TapPart and Hold look below `menu`, so
 * FindMenu has to run before any of them. Hero, gold and levels are changed directly where a test
 * needs a starting point.
 */
#include "battle/game/BattleUi.h"
#include "content/menus/MenuManager.h"
#include "engine/ui/Texts.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "tests/ui/HudTest.h"
#include "ui/hud/UIGame.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/PointerButton.h"

#include <fmt/format.h>

// Gives one enhancement or stat as JSON. The id becomes the first eight hex digits of the guid, so
// 1 gives "00000001-..." and can be looked up as 1 later. `more` is pasted in after a comma of the
// template's own, so it must be at least one member and must not begin with a comma.
static std::string MakeLine(int id, std::string_view stat, std::string_view more) {
    return fmt::format(R"({{"id": "{:08x}-0000-0000-0000-000000000000", "abilitySettings": {{"abilities": [{{"abilityType": "Attribute", "className": "HeroStatAbility",
        "attributeData": "data/stats/{}", "attributeModifier": "FlatAdd", "valueType": "Flat", "buffValue": 2}}]}}, {}}})", id, stat, more);
}

// Gives one step at 10 gold a level. Unlike in MakeLine, `more` follows the cost directly, so it
// is either empty or begins with its own comma.
static std::string MakeStep(int maxLevel, std::string_view more) {
    return fmt::format(R"({{"maxLevel": {}, "levelUpCost": {{"item": "data/items/gold", "costAmount": "Constant", "amount": 10}}{}}})", maxLevel, more);
}

/// The menu over a battle. A level costs 10 gold; the attack has three steps, of which the last begins at hero level 5.
class CharacterMenuTest : public HudTest {
protected:
    // Levels bought by one press, for enhancements and stats alike. The first entry is the one a
    // panel begins with, and "More" in the tests goes on to the second.
    static constexpr const char* Options = R"({"options": [{"level": 1}, {"level": 10}]})";
    static constexpr const char* Enhancements = "Contents/Body/Panels/Enhancement/";
    static constexpr const char* Attack = "Contents/Body/Panels/Enhancement/List/Content/AttackDamage/";
    static constexpr const char* Stats = "Contents/Body/Panels/Stat/";

    // The lock of a step guards the way out of it, not the way in: the first step may be left at
    // once (goal 0), the second only from hero level 5, and the third has none because nothing
    // follows it. The steps end at levels 100, 101 and 102, so the last two are one level long.
    // The equipment tab is locked until hero level 5 as well, which a new hero hasn't reached.
    CharacterMenuTest()
        : HudTest({
              {"data/growth/hero_enhancements.json",
               R"({"class": "EnhancementSettings", "enhancementLevelUpOptions": )" + std::string(Options) + R"(, "enhancements": [)" +
                   MakeLine(1, "attack_damage", R"("tag": "Hero", "steps": [)" + MakeStep(100, R"(, "stepUpLockSettings": {"unlockType": "HeroLevel", "goals": [0]})") + "," +
                                                    MakeStep(101, R"(, "stepUpLockSettings": {"unlockType": "HeroLevel", "goals": [5]})") + "," + MakeStep(102, "") + "]") + "," +
                   MakeLine(2, "critical_rate", R"("tag": "Other", "steps": [)" + MakeStep(100, "") + "]") + "]}"},
              {"data/growth/hero_stats.json", R"({"class": "StatSettings", "statPointResetCost": {"item": "data/items/gold", "costAmount": "Constant", "amount": 300}, "statLevelUpOptions": )" +
                                                  std::string(Options) + R"(, "stats": [)" + MakeLine(3, "attack_damage", R"("maxLevel": 7)") + "]}"},
              {"data/growth/hero_promos.json", R"({"class": "PromoSettings", "presetSlotLength": 2, "promos": [
                  {"id": "00000001-0000-0000-0000-000000000000", "localizedName": {"strKey": "Promo_Hero_Tier1"}, "abilitySettings": {"abilities": [{"abilityType": "Attribute", "className": "HeroStatAbility", "attributeData": "data/stats/attack_damage", "attributeModifier": "FlatAdd", "valueType": "Flat", "buffValue": 2}]}},
                  {"id": "00000002-0000-0000-0000-000000000000", "localizedName": {"strKey": "Promo_Hero_Tier2"}, "lockSettings": {"unlockType": "HeroLevel", "goals": [5]}}]})"},
              {"menus.json", R"({"class": "MenuCollectionData", "idToMenuSettings": [
                  {"id": "b7f075a4-7291-45e2-9ab5-a6a40380a753", "localizedName": {"str": "CharacterMenu"}}, {"id": "a2d8de9a-c720-482d-8ad5-7e3b6cf12248", "localizedName": {"str": "CharacterStat"}},
                  {"id": "7725a355-4245-4ad3-bed0-203ab8a8b378", "localizedName": {"str": "CharacterEquipment"}, "lockSettings": {"unlockType": "HeroLevel", "goals": [5]}}]})"},
              {"two_tags.json", R"({"class": "Prefab", "prefab": "ui/menus/character",
                  "Contents/Body/Panels/Enhancement/UICharacterMenu_EnhancementPanel": {"presets": [{"tag": "Hero", "scrollOffsetMax": [0, -100]}, {"tag": "Other", "scrollOffsetMax": [0, -100], "showLevelUpOptions": false}]}})"},
          }) {
        // Both managers read assets, which the base constructor has opened by now, the files given
        // above among them.
        HeroManager::InitializeInstance(engine.GetAssets().Require<HeroManagerSettings>("data/settings/hero"));
        MenuManager::InitializeInstance(engine.GetAssets().Require<MenuCollectionData>("menus"));
        // This comes last, because the screen rests until a game is loaded.
        BattleUi::Get().OnGameLoaded(game);
    }

    // Opens the first home menu and waits until it is there, so that `menu` can be used right
    // after.
    void Open() {
        UIManager::GetLoadedUIFirst<UIGame>()->OpenHomeMenu(0);
        FindMenu();
    }
    // Opens the prefab with two tags by its guid, past the home menu. It neither waits nor sets
    // `menu`: the caller runs the engine, and calls FindMenu if this popup is the one it wants to
    // look into.
    void OpenTwoTags() {
        auto args = std::make_unique<UIPopupArgs>();
        args->User = &GetUser();
        GameUi::Get().OpenPopup(EntitySpawn(AssetLink<Prefab>{engine.GetAssets().Find("two_tags")->guid}), std::move(args));
    }
    // Takes whatever popup is on top after half a second. One has to be open by then, since the
    // result is dereferenced; a test that expects none asks GetTop itself.
    void FindMenu() {
        engine.RunFor(0.5);
        menu = &GetTop()->GetObject();
    }
    static UIPopup* GetTop() { return UIManager::GetPopupOpener().GetTopOpenPopup(); }

    // The path must exist, as the result is dereferenced. Where a part may be absent, the tests
    // call FindPath on its parent and look at the pointer.
    SceneObject& Part(const std::string& path) { return *Ref<SceneObject>(menu->FindPath(path)); }
    std::string Text(const std::string& path) { return Part(path).GetComponent<Label>()->GetPlainText(); }
    // The time after the tap lets popups open or close and the panels settle before the next
    // check.
    void TapPart(const std::string& path) {
        Tap(Part(path));
        engine.RunFor(0.3);
    }
    // Presses and lets go at the same place, with `seconds` of game in between. The layout is
    // arranged first, since the pixels are read from it, and the last frame lets the release be
    // handled before anything is checked.
    void Hold(const std::string& path, double seconds) {
        engine.GetInterface().Arrange();
        const Vec2 place = engine.GetInterface().GetPixels(RectTransform::Of(Part(path))).GetCenter();
        engine.GetInput().Push({.kind = EInput::PointerDown, .pointer = 1, .position = place});
        engine.RunFor(seconds);
        engine.GetInput().Push({.kind = EInput::PointerUp, .pointer = 1, .position = place});
        engine.RunFrame();
    }
    // The inventory is asked by the short id of the asset's guid, not by its path.
    InventoryItem& GetGold() { return *Ref<InventoryItem>(GetInventory().GetInventoryItemById(engine.GetAssets().Find("data/items/gold")->guid.GetShortId())); }
    // Gives just the experience that is missing, worked out anew in each round, so that every
    // round is one level whatever the hero had before.
    void GainLevels(int count) {
        LevelSystem& level = GetHero().GetLevelSystem();
        for (int i = 0; i < count; ++i) level.AddExp(level.GetExpForLevelUp() - level.GetExp());
    }

    // The popup that FindMenu found last. Tests compare it with GetTop to tell whether a question
    // lies over the menu or the menu is on top again.
    Ref<SceneObject> menu;
};

TEST_F(CharacterMenuTest, LevelsAreBoughtUntilAStepEnds) {
    GetGold().Gain(1000);
    // Five levels before the end of the first step, so that a choice of ten can't be bought in
    // full.
    GetHero().GetEnhancements().GetEnhancement(1)->SetLevel(95, true);
    Open();
    const std::string attack = Attack;
    EXPECT_EQ(Text(attack + "Level"), "Lv. 95");
    EXPECT_EQ(Text(attack + "LevelUp/Face/Cost/Amount"), "10 ");
    // Chooses ten levels a press. From 95 only five are left to 100, so the price is 5 x 10 = 50
    // and not 100.
    TapPart(std::string(Enhancements) + "LevelOptions/More");
    EXPECT_EQ(Text(attack + "LevelUp/Face/Cost/Amount"), "50 ") << "there are only five left";
    TapPart(attack + "LevelUp");
    EXPECT_EQ(GetGold().GetAmount(), 950);
    EXPECT_EQ(Text(attack + "Level"), "Lv. 100");
    // Each level adds 2, so level 100 shows 200.
    EXPECT_EQ(Text(attack + "Value"), "200 ");

    // Writes the level button and then the step button as one word each: "-" is hidden, "on" can
    // be pressed, "off" is shown but can't be. One of the two is hidden in each state the test
    // passes through.
    const auto getButtons = [&] {
        const SceneObject& levelUp = Part(attack + "LevelUp");
        const SceneObject& stepUp = Part(attack + "StepUp");
        const auto describe = [](const SceneObject& button) { return !button.IsActive() ? "-" : button.GetComponent<Button>()->IsReady() ? "on" : "off"; };
        return std::string(describe(levelUp)) + "/" + describe(stepUp);
    };
    EXPECT_EQ(getButtons(), "-/on");
    TapPart(attack + "StepUp");
    EXPECT_EQ(getButtons(), "on/-");
    // Ten levels are still chosen, but the second step has only one, from 100 to 101.
    TapPart(attack + "LevelUp");
    EXPECT_EQ(Text(attack + "Level"), "Lv. 101");
    EXPECT_EQ(getButtons(), "-/off");
    // Takes the hero past level 5, the goal for leaving the second step. Neither a tap nor a frame
    // comes before the next check, so the button has to follow the level by itself.
    GainLevels(6);
    EXPECT_EQ(getButtons(), "-/on") << "it opened while the player looked on";
    TapPart(attack + "StepUp");
    TapPart(attack + "LevelUp");
    EXPECT_EQ(getButtons(), "off/-") << "that was the last step";
    // 1000 - 50 for the first five levels, then 10 each for levels 101 and 102. Going up a step
    // costs nothing.
    EXPECT_EQ(GetGold().GetAmount(), 930);
}

TEST_F(CharacterMenuTest, AHoldBuysOnAndEndsAtTheFirstRefusal) {
    // Enough for five levels at 10 gold, with 5 left over that buy nothing.
    GetGold().Gain(55);
    Open();
    const std::string button = std::string(Attack) + "LevelUp";
    int presses = 0;
    const Subscription onPress = Part(button).GetComponent<PointerButton>()->OnPointerClickInRoutineEvent.Add([&] { ++presses; });
    Hold(button, 3.0);
    EXPECT_EQ(GetGold().GetAmount(), 5);
    // Five presses that were paid and at most one that was refused. Without an end at the refusal,
    // three seconds of holding would go on counting.
    EXPECT_LE(presses, 6);
    // 5 + 5 pays for one more level, and a single tap must buy it: the refusal ended that hold and
    // not the button.
    GetGold().Gain(5);
    TapPart(button);
    EXPECT_EQ(Text(std::string(Attack) + "Level"), "Lv. 6") << "the next press counts again";
}

TEST_F(CharacterMenuTest, EachTagBeginsWithTheFirstOption) {
    GetGold().Gain(1000);
    OpenTwoTags();
    FindMenu();
    const std::string panel = Enhancements;
    TapPart(panel + "LevelOptions/More");
    // Leads to the tag "Other", whose preset hides the options. Ten levels were chosen under the
    // first tag just before.
    TapPart(panel + "Tags/Cadaver");
    EXPECT_FALSE(Part(panel + "LevelOptions").IsActive());
    EXPECT_FALSE(Part(panel + "List/Content").FindPath("AttackDamage"));
    // The choice of ten still holds here, so one press costs 10 x 10 = 100.
    TapPart(panel + "List/Content/CriticalRate/LevelUp");
    EXPECT_EQ(GetGold().GetAmount(), 900) << "without options the last choice stays";
    // Back at the first tag the choice starts over with one level, so the next press costs 10 and
    // leaves 890.
    TapPart(panel + "Tags/Tab");
    TapPart(std::string(Attack) + "LevelUp");
    EXPECT_EQ(GetGold().GetAmount(), 890);
}

TEST_F(CharacterMenuTest, StatPointsCanBeHadBack) {
    // Ten levels give the ten points that the panel counts below.
    GainLevels(10);
    Open();
    TapPart("Contents/Body/Pages/StatTab");
    const std::string panel = Stats;
    const std::string attack = panel + "List/Content/AttackDamage/";
    // Ten are chosen, but the stat ends at level 7, so the press takes seven points and 3 of 10
    // are left.
    TapPart(panel + "LevelOptions/More");
    TapPart(attack + "LevelUp");
    EXPECT_EQ(Text(attack + "Level"), "Lv. 7");
    EXPECT_TRUE(Text(panel + "Points/Text").ends_with(": 3/10")) << Text(panel + "Points/Text");

    // Presses the confirm button of whichever popup is on top, so a question has to be open when
    // it is called.
    const auto confirm = [&] {
        Tap(*GetTop()->GetObject().FindPath("Contents/Body/Confirm"));
        engine.RunFor(0.3);
    };
    TapPart(panel + "Points/Reset");
    // The question must lie over the menu now. The test stops here otherwise, because the lines
    // after it would search the menu for the question's parts.
    ASSERT_NE(&GetTop()->GetObject(), menu.Get());
    EXPECT_NE(GetTop()->GetObject().FindPath("Contents/Body/Message")->GetComponent<Label>()->GetPlainText().find("300"), std::string::npos);
    confirm();
    EXPECT_NE(&GetTop()->GetObject(), menu.Get()) << "he can't pay, and is asked again";
    // Exactly the price of the reset, so that the gold is 0 afterwards.
    GetGold().Gain(300);
    confirm();
    EXPECT_EQ(&GetTop()->GetObject(), menu.Get());
    EXPECT_EQ(GetGold().GetAmount(), 0);
    EXPECT_EQ(Text(attack + "Level"), "Lv. 0");
    EXPECT_TRUE(Text(panel + "Points/Text").ends_with(": 10/10"));
    EXPECT_FALSE(Part(panel + "Points/Reset").GetComponent<Button>()->IsReady()) << "there is nothing to have back";
    // The choice of ten outlasts the reset: one press takes the stat from 0 to 7 again.
    TapPart(attack + "LevelUp");
    EXPECT_EQ(Text(attack + "Level"), "Lv. 7");
}

TEST_F(CharacterMenuTest, NobodyPaysTwiceForHisPoints) {
    GainLevels(2);
    // Enough for two resets at 300. What is left tells the outcomes apart: 600 for none, 300 for
    // one and 0 for two.
    GetGold().Gain(600);
    Open();
    TapPart("Contents/Body/Pages/StatTab");
    TapPart(std::string(Stats) + "List/Content/AttackDamage/LevelUp");
    TapPart(std::string(Stats) + "Points/Reset");
    // Kept as a Ref, since the question may be destroyed by the time it is looked at again; the
    // check at the end allows for both gone and closed.
    const Ref<UIPopup> question = GetTop();
    // The battle goes on, and its end may show something behind the question.
    OpenTwoTags();
    engine.RunFor(0.5);
    ASSERT_NE(GetTop(), question.Get());
    // The question is no longer the top popup, so its button is found through the Ref and not
    // through GetTop.
    Tap(*question->GetObject().FindPath("Contents/Body/Confirm"));
    engine.RunFor(0.5);
    EXPECT_TRUE(!question || question->IsClosed());
    EXPECT_EQ(GetGold().GetAmount(), 300);
}

TEST_F(CharacterMenuTest, TheGuideQuestComesAlong) {
    Open();
    // The quest is moved and not copied: it sits in the menu while that is open, and is looked for
    // in the battle screen once it is closed. Part searches the menu and Find the screen.
    EXPECT_TRUE(Part("Top/GuideTop").FindPath("GuideQuest"));
    TapPart("Contents/Body/Pages/StatTab");
    TapPart("Contents/Close");
    EXPECT_TRUE(Find("Screen/SafeArea/Guide").FindPath("GuideQuest"));
    Open();
    EXPECT_TRUE(Part("Contents/Body/Panels/Stat").IsActive()) << "it opens as it was left";
}

TEST_F(CharacterMenuTest, AQuestLeadsToItsTab) {
    GameUi& ui = GameUi::Get();
    EXPECT_FALSE(ui.ChooseHomeMenuTab("CharacterMenu", "CharacterStat")) << "the menu isn't open";
    // Asked for twice, the menu must stay open. A second request that closed it would leave
    // FindMenu without a popup.
    for (int i = 0; i < 2; ++i) ui.OpenHomeMenu("CharacterMenu");
    FindMenu();
    EXPECT_TRUE(ui.ChooseHomeMenuTab("CharacterMenu", "CharacterStat"));
    EXPECT_TRUE(Part("Contents/Body/Panels/Stat").IsActive());
    // The answer is true because the menu is open, although the tab needs hero level 5 and the
    // panel doesn't change.
    EXPECT_TRUE(ui.ChooseHomeMenuTab("CharacterMenu", "CharacterEquipment"));
    EXPECT_TRUE(Part("Contents/Body/Panels/Stat").IsActive()) << "the other one is locked";
}

TEST_F(CharacterMenuTest, AShortWayLeadsToATab) {
    UIGame& screen = *UIManager::GetLoadedUIFirst<UIGame>();
    screen.OpenHomeMenuTab("CharacterMenu", "CharacterStat");
    // Comes before any frame has run for the tab's request. The half second after it shows that
    // the request given up doesn't open the menu late.
    screen.OpenHomeMenu(0);
    engine.RunFor(0.5);
    EXPECT_FALSE(GetTop()) << "the player went somewhere else";
    screen.OpenHomeMenuTab("CharacterMenu", "CharacterStat");
    FindMenu();
    EXPECT_TRUE(Part("Contents/Body/Panels/Stat").IsActive());
}

TEST_F(CharacterMenuTest, RanksShowHowFarTheHeroIs) {
    Open();
    TapPart("Contents/Body/Pages/PromoTab");
    const std::string panel = "Contents/Body/Panels/Promo/";
    // Writes the hero's tier and then for each row the button's text, its state and the number of
    // its abilities. A lock counts before the button's readiness, so " .../on1" is a row that can
    // be challenged and has one ability, and " .../locked0" is a locked one without any.
    const auto getRanks = [&] {
        std::string ranks = Text(panel + "Tier/Text") + ":";
        for (const auto& row : Part(panel + "List/Content").GetChildren()) {
            ranks += " " + row->FindPath("Challenge/Face/Text")->GetComponent<Label>()->GetPlainText();
            ranks += row->FindPath("Lock")->IsActive() ? "/locked" : row->FindPath("Challenge")->GetComponent<Button>()->IsReady() ? "/on" : "/off";
            ranks += std::to_string(row->FindPath("Abilities")->GetChildCount());
        }
        return ranks;
    };
    const std::string challenge = " " + Texts::Get("Promo_Challenge");
    EXPECT_EQ(getRanks(), Texts::Get("Promo_NoTier") + ":" + challenge + "/on1" + challenge + "/locked0");
    // Cleared directly, without a fight. Together with the levels past 5 this opens the second row
    // and turns the first one off.
    GetHero().GetPromos().GetPromoByIndex(0)->Clear();
    GainLevels(6);
    EXPECT_EQ(getRanks(), Texts::Get("Promo_Hero_Tier1") + ": " + Texts::Get("Promo_Clear") + "/off1" + challenge + "/on0");
}
