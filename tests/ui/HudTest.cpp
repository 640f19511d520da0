#include "tests/ui/HudTest.h"

#include "app/IPowerSave.h"
#include "battle/game/BattleUi.h"
#include "battle/tree/IDeathTree.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "records/values/DateTime.h"
#include "ui/hud/acquired/UIGame_Acquired.h"
#include "ui/hud/night/UIPowerSavePanel.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

TEST_F(HudTest, HealthBarsFollowTheirUnits) {
    // Gathers the overlays anew at each call, since they come and go with the units.
    const auto getOverlays = [&] {
        std::vector<SceneObject*> overlays;
        for (const auto& overlay : Find("Field/SafeArea/Overlays").GetChildren()) overlays.push_back(overlay.get());
        return overlays;
    };
    BattleUi::Get().OnGameLoaded(game);
    WorldEnemy& ghoul = Spawn("ghoul", {2.0f, 1.0f}, nullptr, EUnitScaleType::Medium);
    // The ghoul has 100 health, so 40 damage leaves a fill of 0.6 and the 30 further down leave
    // 0.3.
    ghoul.GetDamageable()->TakeDamage(40);
    engine.RunFor(0.2);
    ASSERT_EQ(getOverlays().size(), 1u);
    SceneObject& overlay = *getOverlays().front();
    const auto getFill = [&](const char* part) { return overlay.FindPath(std::string("HealthBar/") + part)->GetComponent<Image>()->GetFill(); };
    EXPECT_FLOAT_EQ(getFill("Fill"), 0.6f);
    EXPECT_FLOAT_EQ(RectTransform::Of(*overlay.FindPath("HealthBar")).GetSize().x, 1.5f * 88.0f);

    ghoul.GetDamageable()->TakeDamage(30);
    ghoul.GetTransform().SetPosition({-1.0f, 3.0f, 0.0f});
    engine.RunFor(0.1);
    EXPECT_FLOAT_EQ(getFill("Fill"), 0.3f);
    // After 0.1 s the fill is at its goal already, while the trail is still on its way there; 0.6
    // s later both agree.
    EXPECT_GT(getFill("Trail"), 0.31f) << "it comes after";
    engine.RunFor(0.6);
    EXPECT_FLOAT_EQ(getFill("Trail"), 0.3f);
    // The ghoul's overlay point is its own object, so its position, taken through the camera into
    // the interface, is where the bar belongs.
    const Vec3 place = engine.GetInterface().FromPixels(Camera::GetMain()->ToScreen(ghoul.GetTransform().GetPosition()));
    EXPECT_LT(glm::distance(overlay.GetTransform().GetPosition(), place), 0.5f);

    ghoul.Despawn(true);
    engine.RunFrame();
    EXPECT_TRUE(getOverlays().empty());

    // One that is gone before its bar has come, and one that the game ends with.
    WorldEnemy& quick = Spawn("ghoul", {});
    quick.GetDamageable()->TakeDamage(1);
    // Gone before a single frame has run since the damage. The time after it must not bring a bar
    // for a unit that is no longer there.
    quick.Despawn(true);
    engine.RunFor(0.3);
    EXPECT_TRUE(getOverlays().empty());
    Spawn("ghoul", {}).GetDamageable()->TakeDamage(1);
    engine.RunFor(0.3);
    EXPECT_EQ(getOverlays().size(), 1u);
    // This ghoul is still alive, so it is the end of the game alone that clears its bar.
    BattleUi::Get().OnGameUnloaded(game);
    EXPECT_TRUE(getOverlays().empty());
}

TEST_F(HudTest, RestsBetweenGamesAndAtNight) {
    UIGame& screen = *UIManager::GetLoadedUIFirst<UIGame>();
    // The screen and its four canvases must agree; a canvas that differs is named in the failure.
    const auto isAwake = [&] {
        const bool isAwake = screen.IsRunning();
        for (const char* canvas : {"Field", "Screen", "Popups", "Front"}) EXPECT_EQ(Find(canvas).GetComponent<Canvas>()->IsRunning(), isAwake) << canvas;
        return isAwake;
    };
    EXPECT_FALSE(isAwake()) << "nothing is played yet";
    BattleUi::Get().OnGameLoaded(game);
    EXPECT_TRUE(isAwake());
    BattleUi::Get().OnGameUnloaded(game);
    EXPECT_FALSE(isAwake());

    // The screen rests for two reasons, no game or power saving, and one is enough. Loading a game
    // must not wake it here, but must be remembered for when power saving ends.
    screen.OnPowerSaveEnabled();
    BattleUi::Get().OnGameLoaded(game);
    EXPECT_FALSE(isAwake()) << "the next stage begins while nobody looks";
    screen.OnPowerSaveDisabled();
    EXPECT_TRUE(isAwake());
}

TEST_F(HudTest, TellsWhatWasPaidLineByLine) {
    BattleUi::Get().OnGameLoaded(game);
    UIGame::SetDisplayAcquiredEnabled(true);
    engine.RunFrame();
    UIGame_Acquired& acquired = *UIManager::GetLoadedUIFirst<UIGame>()->GetAcquired();
    const auto getLines = [&] {
        std::vector<std::string> lines;
        for (const auto& row : acquired.GetObject().GetChildren()) lines.push_back(row->FindPath("Reward/Amount")->GetComponent<Label>()->GetText());
        return lines;
    };
    std::vector<ReceivedReward> rewards;
    // Amounts 1 to 39, so that each line shows its place in the queue.
    for (int64_t i = 1; i <= 39; ++i) rewards.push_back({nullptr, i});
    acquired.AddRewards(rewards);
    // With 39 waiting this batch still gets in, except for the 0, which is never shown. The 999
    // after it finds too much waiting and is dropped.
    acquired.AddRewards({{nullptr, 101}, {nullptr, 0}, {nullptr, 102}});
    acquired.AddRewards({{nullptr, 999}});
    // 0.31 s at 0.05 s a line makes six lines, so the last one shows 6.
    engine.RunFor(0.31);
    EXPECT_EQ(getLines().back(), "6 ") << "one every 0.05 s";
    // The 41 lines need about 2.05 s, so all of them have come by now and just the last three are
    // still on display.
    engine.RunFor(3.0);
    EXPECT_EQ(getLines(), (std::vector<std::string>{"39 ", "101 ", "102 "})) << "where too much waits, the next are dropped";
    EXPECT_EQ(RectTransform::Of(*acquired.GetObject().GetChildren().back()).GetSize().x, 360.0f);
}

TEST_F(HudTest, WatchesOverTheTree) {
    BattleUi::Get().OnGameLoaded(game);
    SceneObject& status = Find("Screen/SafeArea/DeathTree");
    EXPECT_FALSE(status.IsActive()) << "none stands there";
    // Only the damageable matters here: the status reads the tree's health from it. The other
    // methods do nothing or give fixed values.
    struct Tree final : Lifetime, IDeathTree {
        IDamageable* damageable = nullptr;
        IDamageable& GetDamageable() const override { return *damageable; }
        void AbsorbSoul(int) override {}
        void AbsorbSoulPct(float) override {}
        int ConsumeSoul(int, int) override { return 0; }
        double GetEnemyHealthDecrease() const override { return 1.0; }
        double GetEnemyArmorDecrease() const override { return 1.0; }
        double GetEnemyAttackDamageDecrease() const override { return 1.0; }
    } tree;
    // An ordinary ghoul with 100 health lends its damageable to the tree.
    tree.damageable = Spawn("ghoul", {}).GetDamageable();
    IDeathTree::Use(&tree);
    const Label& text = *status.FindPath("Health/Text")->GetComponent<Label>();
    // The damage adds up: 100 - 1 = 99, then 99 - 99 = 0.
    for (const auto& [damage, shown] : {std::pair(1, "99/100 "), {99, "0/100 "}}) {
        tree.damageable->TakeDamage(damage);
        engine.RunFor(0.1);
        EXPECT_EQ(text.GetText(), shown);
    }
    EXPECT_EQ(status.FindPath("Health/Fill")->GetComponent<Image>()->GetFill(), 0.0f);
    // The tree lives on this function's stack and must not be reachable after it.
    IDeathTree::Use(nullptr);
}

TEST_F(HudTest, CurrenciesFollowWhatThePlayerHas) {
    BattleUi::Get().OnGameLoaded(game);
    const Label& amount = *Find("Front/SafeArea/Top/Gold/Amount").GetComponent<Label>();
    InventoryItem& gold = *Ref<InventoryItem>(GetInventory().GetInventoryItemById(engine.GetAssets().Find("data/items/gold")->guid.GetShortId()));
    gold.Gain(250);
    EXPECT_EQ(amount.GetText(), "250 ");
    BattleUi::Get().OnGameUnloaded(game);
    // Gained while no game is loaded. The label must read the amount afresh at the next load, 250
    // + 50, and not wait for another change.
    gold.Gain(50);
    BattleUi::Get().OnGameLoaded(game);
    EXPECT_EQ(amount.GetText(), "300 ");
}

TEST_F(HudTest, TheNightShowsTheTimeUntilTwoQuickTaps) {
    // Counts how often the night is asked to end.
    struct : IPowerSave {
        int ends = 0;
        void Deactivate() override { ++ends; }
    } powerSave;
    IPowerSave::Use(&powerSave);
    SceneObject& night = Instantiate(engine.GetAssets().Require<Prefab>("ui/hud/power_save"));
    engine.RunFor(1.0);
    auto& panel = *night.GetComponentBelow<UIPowerSavePanel>();
    const auto getText = [&](const char* path) { return night.FindPath(path)->GetComponent<Label>()->GetText(); };
    // A clock of twelve hours: 14:05 is 02:05, half past midnight is 12:30 and noon stays 12:00.
    for (const auto& [time, shown] : {std::pair(DateTime(2024, 3, 5, 14, 5), "02:05"), {DateTime(2024, 3, 5, 0, 30), "12:30"}, {DateTime(2024, 3, 5, 12, 0), "12:00"}}) {
        panel.ShowTime(time);
        EXPECT_EQ(getText("Night/SafeArea/Clock/Hour") + ":" + getText("Night/SafeArea/Clock/Minute"), shown);
    }
    panel.ShowBattery(0.57f);
    EXPECT_EQ(getText("Night/SafeArea/Battery/Level"), "57%");
    // A negative level stands for a device without a battery, and the whole display is hidden.
    panel.ShowBattery(-1.0f);
    EXPECT_FALSE(night.FindPath("Night/SafeArea/Battery")->IsActive()) << "there is none";

    // Seconds between the taps, also while the game stands still.
    Time::SetScale(0.0);
    // Press and release go into frames of their own, at a fixed place in the middle of nothing in
    // particular.
    const auto tap = [&] {
        for (const EInput kind : {EInput::PointerDown, EInput::PointerUp}) {
            engine.GetInput().Push({.kind = kind, .pointer = 1, .position = {300.0f, 300.0f}});
            engine.RunFrame();
        }
    };
    // Two taps 4 s apart don't end the night, 2.5 s apart they do. The count runs on over both
    // rounds, so the pair that must fail comes first.
    for (const auto& [wait, ends] : {std::pair(4.0, 0), {2.5, 1}}) {
        // Forgets the last tap of the round before, which would otherwise pair with the first one
        // of this round.
        panel.ResetState();
        tap();
        engine.RunFor(wait);
        tap();
        EXPECT_EQ(powerSave.ends, ends) << wait;
    }
    // `powerSave` is a local, so it is taken out before it goes.
    IPowerSave::Use(nullptr);
}
