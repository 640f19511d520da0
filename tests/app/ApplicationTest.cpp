/*
 * Checks who may play, when the tasks of the minute and of the day run, and when the game's time
 * stands still. The tests rewrite the remote config or move a virtual clock, run frames, and then
 * read the status, the time scale, and what the recording interface has kept. Those about the
 * connection use a fixture with a local server, connected before the test begins.
 */
#include "tests/app/ApplicationTest.h"

#include "app/LocalServer.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "net/NetworkManagerClient.h"
#include "server/Server.h"
#include "state/CloudSaveServiceClient.h"
#include "tests/framework/LocalTime.h"

TEST_F(ApplicationTest, OnlyThoseWhoMayPlayGoOn) {
    using enum EApplicationStatus;
    // Versions are compared part by part, as numbers: 1.10.0 is newer than 1.9.0, though as text
    // it would come first. A missing part makes a version older, so 1.0 is behind 1.0.0. Under
    // "testAllowedClosed" the latest version or a newer one gets in; under "closed" even 9.9.9
    // doesn't.
    const struct {
        const char* own;
        const char* config;
        EApplicationStatus status;
        const char* alert;
    } cases[] = {
        {"9.9.9", R"({"serverStatus": "closed"})", ServerClosed, "Maintenance"},
        {"1.2.0", R"({"serverStatus": "testAllowedClosed", "latestVersion": "1.2.0"})", Success, ""},
        {"1.10.0", R"({"serverStatus": "testAllowedClosed", "latestVersion": "1.9.0"})", Success, ""},
        {"1.1.9", R"({"serverStatus": "testAllowedClosed", "latestVersion": "1.2.0"})", ServerClosed, "Maintenance"},
        {"1.0.0", R"({"serverStatus": "open", "latestVersion": "1.0.1"})", UpdateRequired, "Update"},
        {"1.0", R"({"latestVersion": "1.0.0"})", UpdateRequired, "Update"},
        {"1.0.0", R"({"latestVersion": "1.0.0.0"})", UpdateRequired, "Update"},
        // Somebody slipped: that mustn't lock anybody out.
        {"1.0.0", R"({"latestVersion": "2.o"})", Success, ""},
        {"1.0.0", R"({"latestVersion": "1.-2"})", Success, ""},
        {"1.0.0", "no JSON", RemoteConfigFetchFailed, ""},
    };
    for (const auto& [own, config, status, alert] : cases) {
        Device::SetIdentity({.version = own});
        WriteContent("remoteConfig.json", config);
        // The new config gets time to be noticed. Alerts that came up meanwhile are cleared, so
        // that those compared below come from the check alone.
        engine.RunFor(1.1);
        ui.alerts.clear();
        EXPECT_EQ(Finish(GetApplication().CheckApplicationStatusAsync()), status) << own << " " << config;
        // A config that can't be fetched has a status of its own but brings no alert, and the app
        // stays available.
        EXPECT_EQ(GetApplication().IsAppAvailable(), *alert == '\0') << own << " " << config;
        EXPECT_EQ(ui.alerts.empty() ? "" : ui.alerts.front().tag, alert) << own << " " << config;
    }
}

TEST_F(ApplicationTest, MinutesNeedThePlayerAndDaysDont) {
    const LocalTime time(engine.GetClock(), "KST-9", DateTime(2024, 5, 5, 23, 55));
    int minutes = 0;
    int days = 0;
    // Registered first and failing each time: the counts below show that the others still get
    // their turn.
    const Subscription failing = ApplicationManager::RegisterEveryMinuteTask([] { throw std::runtime_error("a minute"); });
    const Subscription minute = ApplicationManager::RegisterEveryMinuteTask([&] { ++minutes; });
    const Subscription day = ApplicationManager::RegisterEveryDayTask([&] { ++days; });
    RunLong(61.0);
    EXPECT_EQ(minutes, 0) << "the game doesn't run yet";

    LoadState::Set(ELoadState::Run);
    RunLong(121.0);
    EXPECT_EQ(minutes, 2);
    engine.GetInput().Push({.kind = EInput::Suspended});
    // Midnight is 300 seconds after the start. 61 + 121 = 182 have passed, so it falls into these
    // 180: a suspended game still gets its day, but no minutes.
    RunLong(180.0);
    EXPECT_EQ(minutes, 2);
    EXPECT_EQ(days, 1);
    engine.GetInput().Push({.kind = EInput::Resumed});
    RunLong(30.0);
    EXPECT_EQ(minutes, 2) << "what was missed isn't made up for";
    RunLong(30.0);
    EXPECT_EQ(minutes, 3);
}

/// With a server that this game has for itself.
class ApplicationOnlineTest : public ApplicationTest {
protected:
    ApplicationOnlineTest() {
        ServerSettings server;
        server.dataFolder = GetFolder() / "server";
        // With port 0 the system picks a free one, so the number has to be asked of the server
        // once it is made.
        server.port = 0;
        NetworkManagerClient::SetServer({server.address, LocalServer::Make(server).GetPort(), true});
        NetworkManagerClient::InitializeInstance(_settings);
        EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));
    }
    // Comes before the settings and the engine beneath are taken down.
    ~ApplicationOnlineTest() override { GetNetwork().Disconnect(); }

    static NetworkManagerClient& GetNetwork() { return NetworkManagerClient::GetInstance(); }

private:
    const NetworkSettings _settings;
};

TEST_F(ApplicationOnlineTest, TheGameStandsStillWhileNothingCanBeSaved) {
    GetNetwork().RunConnectionCheck();
    LoadState::Set(ELoadState::Run);

    // The second report mustn't bring a second alert.
    for (int i = 0; i < 2; ++i) GetApplication().HandleDiskFull();
    EXPECT_EQ(Time::GetScale(), 0.0f);
    ASSERT_EQ(ui.alerts.size(), 1u);
    EXPECT_EQ(ui.alerts.front().tag, "DiskFull");
    GetNetwork().GiveUpLine("what was done isn't safe");
    EXPECT_TRUE(ui.messages.empty()) << "the alert knows better";
    // A line that is back doesn't set the time going again here; it takes the save event below.
    EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));
    EXPECT_EQ(Time::GetScale(), 0.0f);
    (*CloudSaveServiceClient::OnSavedEvent)();
    EXPECT_EQ(Time::GetScale(), 1.0f);
}

TEST_F(ApplicationTest, AMidnightAtTheTitleIsMadeUpFor) {
    const LocalTime time(engine.GetClock(), "KST-9", DateTime(2024, 5, 5, 23, 55));
    int days = 0;
    const Subscription day = ApplicationManager::RegisterEveryDayTask([&] { ++days; });
    LoadState::Set(ELoadState::Initialization);
    // From 23:55 this leads to 00:05. The day is owed until the state becomes Run, and then comes
    // at once, without a frame in between.
    RunLong(600.0);
    EXPECT_EQ(days, 0);
    LoadState::Set(ELoadState::Run);
    EXPECT_EQ(days, 1);
}

TEST_F(ApplicationOnlineTest, TheGameStandsStillWithoutItsServer) {
    GetNetwork().Disconnect();
    EXPECT_EQ(Time::GetScale(), 1.0f) << "the start-up sees to its line itself";
    GetNetwork().RunConnectionCheck();
    LoadState::Set(ELoadState::Run);
    EXPECT_EQ(Time::GetScale(), 0.0f);
    ASSERT_EQ(ui.messages.size(), 1u);
    EXPECT_EQ(ui.messages.front().Text, "Network_Disconnected");
    EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));
    EXPECT_EQ(Time::GetScale(), 1.0f);
    EXPECT_TRUE(ui.messages.empty());
    GetNetwork().Disconnect();
    EXPECT_EQ(Time::GetScale(), 0.0f);
    EXPECT_TRUE(ui.messages.empty()) << "this line was ended for good";
    EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));

    int quits = 0;
    const Subscription quitting = ApplicationManager::OnApplicationQuitEvent->Add([&] { ++quits; });
    // A newer version alone doesn't interrupt a running game. The closed server does, without
    // anybody asking for the status.
    WriteContent("remoteConfig.json", R"({"latestVersion": "9.0.0"})");
    engine.RunFor(1.1);
    EXPECT_EQ(Time::GetScale(), 1.0f);
    WriteContent("remoteConfig.json", R"({"latestVersion": "9.0.0", "serverStatus": "closed"})");
    engine.RunFor(1.1);
    EXPECT_EQ(Time::GetScale(), 0.0f);
    // The quit event has come before anybody confirms; confirming is what ends the engine.
    EXPECT_EQ(quits, 1);
    ASSERT_EQ(ui.alerts.size(), 1u);
    EXPECT_EQ(ui.alerts.front().tag, "Maintenance");
    GetNetwork().Disconnect();
    EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));
    EXPECT_EQ(Time::GetScale(), 0.0f) << "nobody plays on behind the alert";
    ui.alerts.front().onConfirmed();
    EXPECT_TRUE(engine.IsQuitting());
}
