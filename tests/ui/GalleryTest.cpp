/*
 * Plays scripts of driver commands on the gallery level and reads the driver's answers. The
 * fixture registers the classes, opens the assets, loads the level and then sets up services,
 * managers and a local user. Play makes a new driver for each script, but engine and window stay,
 * so one script goes on where the last one ended. Most results are read from the text, a few from
 * the engine or the hero directly.
 */
#include "tests/support/EngineTest.h"

#include "engine/render/Window.h"
#include "engine/ui/Interface.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/ui/GameUi.h"
#include "game/VT_UserClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/services/GamerServiceSettings.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "progression/hero/PlayerData.h"
#include "progression/items/ItemManager.h"
#include "progression/stats/HeroPowerTracer.h"
#include "startup/driver/Driver.h"
#include "startup/PlayerPieces.h"
#include "startup/RegisterAll.h"

#include <sstream>

/// Plays the gallery by the driver's commands, as a visitor would.
class GalleryTest : public EngineTest {
protected:
    // Classes are registered before any asset is opened, and the managers take their settings from
    // the opened assets. The user comes last, since he is handed to the service manager that is
    // set up here.
    GalleryTest() {
        RegisterAll(engine.GetClasses());
        RegisterAllObjects();
        engine.GetAssets().Open(Assets::FindFolder());
        AddressablesManager::LoadEntryLevel("dev/gallery");
        engine.RunFor(0.2);

        GamerServiceManagerClient::InitializeInstance(services);
        ItemManager::InitializeInstance(engine.GetAssets().Require<ItemManagerSettings>("data/settings/items"));
        HeroManager::InitializeInstance(engine.GetAssets().Require<HeroManagerSettings>("data/settings/hero"));
        // The service manager gets a pointer into `user`, which therefore has to stay in place for
        // as long as it is the local user.
        GamerServiceManagerClient::GetInstance().SetLocalUser(&user.emplace(UserSettings{}, engine.GetAssets().Require<PlayerData>("data/player"), AddPlayerPieces));
        user->LoadPersistentDataNew({});
        user->Activate();
    }
    // Takes the pointer back before the members, and `user` among them, are destroyed.
    ~GalleryTest() override { GamerServiceManagerClient::GetInstance().SetLocalUser(nullptr); }

    /// What the driver answers; the script ends with its first failure.
    std::string Play(const std::string& script) {
        Driver driver(engine, window, [] {}, [](std::string_view) { return std::nullopt; });
        std::istringstream input(script);
        std::ostringstream output;
        driver.Run(input, output);
        return output.str();
    }

    Window window{"", 540, 960, Window::EKind::Offscreen};
    const GamerServicesSettingsSo services;
    std::optional<VT_UserClient> user;
};

TEST_F(GalleryTest, PopupsComeInTurnAndTheBackKeyEndsThem) {
    // A `wait` that ends with 0 gives no time: the widget has to be there already. So after the
    // first Escape the letter must still be open. Three more lead to the alert, and its Cancel
    // keeps the game from ending.
    const std::string answers = Play(R"(tap DialogsTab
tap TwoPopups
wait Letter
wait Chest
key Escape
step 0.5
wait Letter 0
key Escape
key Escape
key Escape
wait Alert
tap Alert/Contents/Body/Cancel
step 0.5
tap DialogsTab
step 0.5
tap Dialogs/Rows/Book/Tabs/Pets
tap Language
dump)");
    EXPECT_EQ(answers.find("failed"), std::string::npos) << answers;
    EXPECT_EQ(answers.find("  Letter "), std::string::npos) << "no popup is left";
    EXPECT_NE(answers.find("The fallen rise again"), std::string::npos);
    EXPECT_FALSE(engine.IsQuitting());
}

TEST_F(GalleryTest, OneTapLeadsFromOneMenuToTheNext) {
    // One tap on BagTab must bring the bag although the dialogs and two popups are open, and the
    // drag must bring row 11 into the list. The second tap closes the bag again.
    const std::string answers = Play(R"(tap DialogsTab
step 0.5
tap TwoPopups
step 0.5
tap BagTab
step 0.5
wait BagMenu 0
drag Content/5 0 -400
wait Content/11 0
tap BagTab
step 0.5
dump)");
    EXPECT_EQ(answers.find("failed"), std::string::npos) << answers;
    EXPECT_EQ(answers.find("Contents"), std::string::npos) << "a second tap leads back to the field";
    Play("tap BagTab\nstep 0.5");
    // The bag is open and interaction is off, so neither the close button nor another tab may
    // change anything. The same tap on the close button works once it is on again.
    GameUi::Get().SetInteractableEnabled(false);
    Play("tap BagMenu/Contents/Close\ntap WidgetsTab\nstep 0.5");
    EXPECT_EQ(Play("wait BagMenu 0"), "ok\n") << "while a stage is loaded nothing answers";
    GameUi::Get().SetInteractableEnabled(true);
    Play("tap BagMenu/Contents/Close\nstep 0.5");
    EXPECT_NE(Play("wait BagMenu 0"), "ok\n");
}

TEST_F(GalleryTest, AWonFightMakesTheHeroStronger) {
    const std::string answers = Play(R"(tap GrowthTab
wait Purse/Power
tap Win
hold Stat/Train 2
dump
tap Ranks/Roll
wait Ranks/Abilities/AbilitySlot 0)");
    EXPECT_EQ(answers.find("failed"), std::string::npos) << answers;
    EXPECT_NE(answers.find("전투력 155"), std::string::npos) << "150 at the beginning, and ten stat points add a tenth to a blow of 50";
}

TEST_F(GalleryTest, AChestBringsWhatTheHeroWears) {
    // The second after Escape lets the reward popup go before WearBest is tapped.
    const std::string answers = Play(R"(tap WardrobeTab
wait Rows/Power
tap Open
wait 보상
key Escape
step 1
tap WearBest)");
    EXPECT_EQ(answers.find("failed"), std::string::npos) << answers;
    EXPECT_TRUE(user->GetHero().GetEquipmentEquipments().GetEquipment(0));
    EXPECT_GT(*HeroPowerTracer::HeroPower, 110);
}

TEST_F(GalleryTest, ASecondsHoldIsTwelveSteps) {
    // Both levels are asked for with no time to wait, so a hold that gives fewer or more than
    // twelve steps fails. The tap after it must add just one, which shows that the hold ended with
    // its release.
    const std::string answers = Play(R"(tap GrowthTab
tap Gain
tap Find
hold Upgrade/LevelUp 1
wait Lv.12 0
tap Upgrade/LevelUp
wait Lv.13 0)");
    EXPECT_EQ(answers.find("failed"), std::string::npos) << answers;
}
