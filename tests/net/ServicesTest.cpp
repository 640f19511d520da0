/*
 * Covers how services come into being and what they rely on outside the game: the account of the
 * device and the remote configuration. Bell is a service made up for the first two tests, which
 * logs when it is initialized and activated. The later tests work on files in the test's folder.
 * They write, damage or remove account.json and remoteConfig.json and then look at what the online
 * services make of them. Calling OutsideServices::UseLocal again stands for a new start of the
 * game, since the services are then set up afresh from that folder.
 */
#include "engine/platform/Files.h"
#include "engine/services/IAuthenticationService.h"
#include "engine/services/IRemoteConfigService.h"
#include "engine/services/LocalAuthenticationService.h"
#include "net/services/OnlineServicesController.h"
#include "tests/net/NetTest.h"

using ServicesTest = NetTest;

namespace {

struct BellSettings : GamerServiceSettings {
    int32_t strokes = 0;
    // The base class comes first because it reads the fields that all services share. Without that
    // call the name and the class name in the JSON would be lost.
    void Fields(FieldVisitor& fields) override {
        GamerServiceSettings::Fields(fields);
        fields("strokes", strokes);
    }
};
class BellSettingsSo final : public GamerServiceSettingsTSo<BellSettings> {};

class BellService : public GamerServiceT<BellService, BellSettings> {};

class Bell final : public GamerServiceClientT<Bell, BellService, BellSettingsSo> {
public:
    void Initialize(const GamerServiceSettingsSo& settingsSo) override {
        // The base class has to run first: the next line already reads _settings.
        GamerServiceClientT::Initialize(settingsSo);
        *calls += "made " + std::to_string(_settings->strokes) + ", ";
    }
    // Initialize and Activate write to the same string, so a test can compare the order of the
    // calls across all bells at once.
    void Activate() override { *calls += "activated " + std::to_string(_settings->strokes) + ", "; }
    int32_t GetStrokes() const { return _settings->strokes; }

    static SharedState<std::string> calls;
};
SharedState<std::string> Bell::calls;

}

TEST_F(ServicesTest, AreBuiltAsTheirSettingsSay) {
    engine.GetClasses().Add<BellSettingsSo>();
    ObjectFactory::Register<GamerService>("Bell", [] { return std::make_unique<Bell>(); });
    // These settings stand in the list itself, while the fixture's own list refers to "auth" by
    // name. Of the four, "one" is disabled, and two share the name "noon".
    WriteContent("bells.json", R"({"class": "GamerServicesSettingsSo", "guid": "00000000-0000-0000-0000-000000000003", "gamerServices": [
        {"class": "BellSettingsSo", "settings": {"enabled": true, "name": "noon", "className": "Bell", "strokes": 12}},
        {"class": "BellSettingsSo", "settings": {"enabled": false, "name": "one", "className": "Bell", "strokes": 1}},
        {"class": "BellSettingsSo", "settings": {"enabled": true, "name": "noon", "className": "Bell", "strokes": 24}},
        {"class": "BellSettingsSo", "settings": {"enabled": true, "name": "two", "className": "Bell", "strokes": 2}}]})");
    // Nothing was registered as "Gong", so initializing with this list has to throw.
    WriteContent("unknown.json", R"({"class": "GamerServicesSettingsSo", "guid": "00000000-0000-0000-0000-000000000004", "gamerServices": [
        {"class": "BellSettingsSo", "settings": {"enabled": true, "name": "noon", "className": "Gong"}}]})");
    OpenContent();
    const auto initialize = [&](const char* path) { GamerServiceManagerClient::InitializeInstanceAsync(engine.GetAssets().Require<GamerServicesSettingsSo>(path)).GetResult(); };
    initialize("bells");
    // The same list a second time must not build anything again. The log below has each bell only
    // once.
    initialize("bells");
    GamerServiceManagerClient::GetInstance().Activate();
    // The first of a name is kept under it, but the last one made is the instance.
    EXPECT_EQ(*Bell::calls, "made 12, made 24, made 2, activated 12, activated 2, ");
    EXPECT_EQ(Bell::GetInstance().GetStrokes(), 2);

    EXPECT_THROW(initialize("unknown"), std::runtime_error);
}

TEST_F(ServicesTest, ATestAddsTheServicesThatItNeeds) {
    EXPECT_EQ(AddService<Bell>(R"({"strokes": 7})").GetStrokes(), 7);
    // The second call writes the same settings file anew and makes another Bell, which takes over
    // as the instance.
    EXPECT_EQ(&AddService<Bell>(), &Bell::GetInstance());
}

TEST_F(ServicesTest, TheDeviceKeepsItsAccount) {
    const AuthResult first = Finish(OnlineServicesController::SignInAsync());
    EXPECT_TRUE(first.Success);
    EXPECT_EQ(first.Uid.size(), 32u);
    // A token is made of "local:", the uid, the time in whole seconds and, at the end, the key of
    // 33 characters. Everything before the key can be foretold here because the virtual clock
    // hasn't moved on to another second.
    const std::string keyless = "local:" + first.Uid + ":" + std::to_string(Time::GetUnixMilliseconds() / 1000);
    const std::string key = first.IdToken.substr(keyless.size());
    EXPECT_EQ(first.IdToken, keyless + key);
    EXPECT_EQ(key.size(), 33u);
    // Starts the services again from the folder and signs in. Only the end of the token is
    // compared, since the time within it may differ.
    const auto expectSame = [&] {
        OutsideServices::UseLocal(GetFolder());
        const AuthResult again = Finish(OnlineServicesController::SignInAsync());
        EXPECT_EQ(again.Uid, first.Uid);
        EXPECT_TRUE(again.IdToken.ends_with(key)) << "the server takes no other";
    };
    expectSame();
    // The file now has the uid but no key, and the same key must come back all the same.
    WriteContent("account.json", R"({"uid": ")" + first.Uid + R"("})");
    expectSame();
    // Now the other way round: without its copy, account.json has to be enough. After that the
    // file is emptied, and the copy has to help out.
    std::filesystem::remove(GetFolder() / "account.json.copy");
    expectSame();
    WriteContent("account.json", "");
    expectSame();

    // A sign-in that fails leaves the player who he was.
    Finish(GetAuthService().SignInAsync(user));
    // The failed attempt ends the authentication but leaves the uid in place. A forced refresh can
    // therefore still get a token for the same player.
    WriteContent("account.json", R"({"uid": ")" + first.Uid + R"(", "signInFails": true})");
    Finish(GetAuthService().SignInAsync(user));
    EXPECT_FALSE(user.GetAuth().IsAuthenticated());
    EXPECT_EQ(user.GetAuth().GetUid(), first.Uid);
    Finish(GetAuthService().RefreshIdTokenAsync(user, true));
    EXPECT_FALSE(user.GetAuth().GetIdToken().empty());

    // JSON that breaks off in the middle. The uid comes from the copy, and the broken file is kept
    // under another name instead of being overwritten.
    WriteContent("account.json", "{\"uid\": ");
    EXPECT_EQ(Finish(OnlineServicesController::SignInAsync()).Uid, first.Uid) << "there is a copy";
    EXPECT_TRUE(std::filesystem::exists(GetFolder() / "account.json.damaged"));

    // One that can't be read only for now, such as one that another user has written, doesn't give way to somebody new.
    const std::filesystem::path file = GetFolder() / "account.json";
    const std::filesystem::path opened = GetFolder() / "opened.json";
    // A directory under the file's name is something that exists but can't be read as a file. The
    // copy is removed too, as the sign-in could otherwise fall back on it.
    std::filesystem::rename(file, opened);
    std::filesystem::remove(file.string() + ".copy");
    std::filesystem::create_directory(file);
    EXPECT_FALSE(Finish(OnlineServicesController::SignInAsync()).Success);
    // He gets another key for the game on his machine. Other servers know only the one that he had.
    LocalAuthenticationService::MakeAccountFor(GetFolder(), first.Uid);
    // The original file, which still holds the old key, is put where an account that couldn't be
    // opened is kept. It then counts as the one other account, and Choose(1) brings the old key
    // back.
    std::filesystem::remove(file.string() + ".closed");
    std::filesystem::rename(opened, file.string() + ".closed");
    EXPECT_FALSE(Finish(OnlineServicesController::SignInAsync()).IdToken.ends_with(key));
    ASSERT_EQ(OutsideServices::Get().authentication->GetOtherCount(), 1);
    OutsideServices::Get().authentication->Choose(1);
    EXPECT_TRUE(Finish(OnlineServicesController::SignInAsync()).IdToken.ends_with(key));

    // Nobody knows who he was. Where he has played, he isn't taken for somebody new.
    const auto lose = [&] {
        WriteContent("account.json", "");
        std::filesystem::remove(GetFolder() / "account.json.copy");
    };
    lose();
    // With true, the folder counts as one where somebody has already played. An empty account file
    // is then a loss to report and not a reason to make a new account, and the file is left as it
    // is. With false, the same state leads to a new uid.
    OutsideServices::UseLocal(GetFolder(), true);
    EXPECT_FALSE(Finish(OnlineServicesController::SignInAsync()).Success);
    EXPECT_TRUE(OutsideServices::Get().authentication->IsAccountLost());
    EXPECT_EQ(Files::Read(GetFolder() / "account.json"), "") << "somebody may still mend it";
    OutsideServices::UseLocal(GetFolder(), false);
    const AuthResult other = Finish(OnlineServicesController::SignInAsync());
    EXPECT_TRUE(other.Success);
    EXPECT_NE(other.Uid, first.Uid);
}

TEST_F(ServicesTest, RemoteConfiguration) {
    Finish(OnlineServicesController::InitializeAsync());
    EXPECT_FALSE(Finish(OnlineServicesController::FetchRemoteConfigAsync())) << "offline";

    WriteContent("remoteConfig.json", R"({"latestVersion": "1.2.0"})");
    const std::optional<RemoteConfigFetchData> data = Finish(OnlineServicesController::FetchRemoteConfigAsync());
    ASSERT_TRUE(data);
    // The file says nothing about serverStatus, so "open" is the default.
    EXPECT_EQ(data->ToString(), "latestVersion: 1.2.0 // serverStatus: open");

    std::vector<IRemoteConfigService::Update> updates;
    const Subscription onUpdate = OnlineServicesController::GetRemoteConfig().OnConfigUpdateEvent.Add([&](const IRemoteConfigService::Update& update) { updates.push_back(update); });
    // Three seconds without a change bring no update. The same span is enough below to notice a
    // file that was rewritten.
    engine.RunFor(3.0);
    EXPECT_TRUE(updates.empty());
    WriteContent("remoteConfig.json", R"({"latestVersion": "1.2.0", "serverStatus": "closed"})");
    engine.RunFor(3.0);
    ASSERT_EQ(updates.size(), 1u);
    Finish(OnlineServicesController::GetRemoteConfig().ActivateAsync());
    // A value is given only for a key that is among the updated ones. The latestVersion stayed the
    // same, so the answer for it is empty although the configuration has one.
    EXPECT_EQ(OnlineServicesController::GetRemoteConfigValueFrom("serverStatus", updates[0].updatedKeys), "closed");
    EXPECT_EQ(OnlineServicesController::GetRemoteConfigValueFrom("latestVersion", updates[0].updatedKeys), "");

    // This isn't JSON. It still raises an update, but one that is marked as an error.
    WriteContent("remoteConfig.json", "closed");
    engine.RunFor(3.0);
    ASSERT_EQ(updates.size(), 2u);
    EXPECT_TRUE(updates[1].hasError);
}
