/*
 * Sets up everything that a network test needs and drives it frame by frame. The constructor
 * writes the content, starts a local server and initializes the client's managers, but it doesn't
 * connect: a test can first add services or point the client to another server, and then call
 * SignInAndConnect. Tasks and packets get on only while frames run, which is what Finish and
 * RunUntil are for. What happens on the way is collected in members such as welcomes, ui and log,
 * where the tests look it up.
 */
#pragma once

#include "app/LocalServer.h"
#include "engine/core/Log.h"
#include "engine/services/OutsideServices.h"
#include "net/IApplication.h"
#include "net/NetworkManagerClient.h"
#include "net/RegisterNet.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/User.h"
#include "records/values/ObjectFactory.h"
#include "server/Server.h"
#include "tests/support/EngineTest.h"
#include "tests/support/RecordingUi.h"

#include <string>
#include <vector>

/// A client with its services, and a server in the same process: both on the virtual clock.
class NetTest : public EngineTest, protected IApplication {
protected:
    // The order matters. Classes are registered before the content that names them is opened, the
    // server runs before the client is told its port, and the managers are initialized before
    // anything asks for their instance.
    NetTest() {
        IApplication::Set(this);
        OutsideServices::UseLocal(GetFolder());
        ObjectFactory::Register<GamerService>("AuthServiceClient", [] { return std::make_unique<AuthServiceClient>(); });
        RegisterNet(engine.GetClasses());
        WriteContent("auth.json", R"({"class": "AuthSettingsSo", "guid": "00000000-0000-0000-0000-000000000001", "settings": {
            "enabled": true, "name": "Auth", "className": "AuthServiceClient",
            "nicknameRegExpPattern": "^[A-Z가-힣]+$", "nicknameMinLen": 2, "nicknameMaxLen": 8, "setNicknameTimeOutMs": 3000}})");
        WriteContent("services.json", R"({"class": "GamerServicesSettingsSo", "guid": "00000000-0000-0000-0000-000000000002", "gamerServices": ["auth"]})");
        OpenContent();

        serverSettings.dataFolder = GetFolder() / "server";
        // Port 0 lets the system pick a free one, so that test runs don't get in each other's way.
        // The port that was picked is then stored in the settings, and a restarted server is found
        // where the client already looks for it.
        serverSettings.port = 0;
        server = &LocalServer::Make(serverSettings);
        serverSettings.port = server->GetPort();
        NetworkManagerClient::SetServer({serverSettings.address, server->GetPort(), true});
        NetworkManagerClient::InitializeInstance(settings);
        GamerServiceManagerClient::InitializeInstanceAsync(engine.GetAssets().Require<GamerServicesSettingsSo>("services")).GetResult();
        GamerServiceManagerClient::GetInstance().Activate();
        GamerServiceManagerClient::GetInstance().SetLocalUser(&user);
        onWelcome = NetworkManagerClient::OnWelcomeEvent->Add([this](EWelcomeResult result, const auto&) { welcomes.push_back(result); });
    }

    ~NetTest() override { server->Stop(); }

    /// One more service with its settings, before the connection begins:
    ///
    ///     AddService<CouponServiceClient>(R"({"timeOutMs": 5000})");
    template <class Client>
    Client& AddService(const std::string& settings = "{}") {
        using File = typename Client::SettingsFile;
        // The class of the settings has to be known before the content is opened again, since the
        // file written below names it.
        engine.GetClasses().Add<File>();
        const std::string path = "services/" + std::string(ClassInfoDetail::ShortName<Client>());
        WriteContent(path + ".json", R"({"class": ")" + std::string(ClassInfoDetail::ShortName<File>()) + R"(", "settings": )" + settings + "}");
        OpenContent();
        auto service = std::make_unique<Client>();
        Client& client = *service;
        // The fixture owns the service from here on. The reference stays valid when the vector
        // grows, because only the pointers move and not the services.
        services.push_back(std::move(service));
        client.Initialize(engine.GetAssets().Require<File>(path));
        client.Activate();
        return client;
    }

    static NetworkManagerClient& GetNetwork() { return NetworkManagerClient::GetInstance(); }
    static AuthServiceClient& GetAuthService() { return AuthServiceClient::GetInstance(); }

    // Runs frames until the task ends or the seconds are over, and then asks for its result in
    // either case. A task that may take longer than a minute needs a larger limit.
    template <class T>
    T Finish(const Task<T>& task, double seconds = 60.0) {
        for (double end = Time::RealNow() + seconds; task.IsRunning() && Time::RealNow() < end;) engine.RunFrame();
        return task.GetResult();
    }
    /// Runs until it is true and gives the seconds that this took, or as many as it may take.
    double RunUntil(const std::function<bool()>& isTrue, double seconds = 60.0) {
        const double start = Time::RealNow();
        while (!isTrue() && Time::RealNow() - start < seconds) engine.RunFrame();
        return Time::RealNow() - start;
    }

    // The end of ConnectAsync isn't yet the server's welcome, so this waits for that too. It looks
    // only at whether any welcome has ever come: after an earlier one the last wait ends at once.
    void SignInAndConnect() {
        Finish(GetAuthService().SignInAsync(user));
        EXPECT_TRUE(Finish(GetNetwork().ConnectAsync()));
        RunUntil([this] { return !welcomes.empty(); });
    }
    // Comes back on the same port with the given switches. Without an argument, those of an
    // earlier restart are reset.
    void RestartServer(const ServerSwitches& switches = {}) {
        serverSettings.switches = switches;
        server->Restart(serverSettings);
    }

    bool IsFocused() const override { return isFocused; }
    // Only the scaled time stops. Finish and RunUntil measure with Time::RealNow.
    void PauseGame() override { Time::SetScale(0.0f); }
    void Quit() override { hasQuit = true; }

    const Log::Capture log;
    NetworkSettings settings;
    ServerSettings serverSettings;
    LocalServer* server = nullptr;
    User user;
    Subscription onWelcome;
    std::vector<EWelcomeResult> welcomes;

    bool isFocused = true;
    bool hasQuit = false;
    RecordingUi ui;

private:
    // Declared last and so destroyed first, while the user, the settings and the engine of the
    // base class still exist.
    std::vector<std::unique_ptr<GamerService>> services;
};
