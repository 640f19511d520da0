/*
 * Scripts of taps, keys and typed text lead ProgramRun from the start screen into the game, or to
 * the message that ends it, and the tests then read the client's singletons directly. An empty
 * result of Play is taken as the script having gone through. One temporary folder stands for the
 * player's device and holds the account files, the old saves and the server's store, so a further
 * ProgramRun on it is a restart. One run ends before the next begins or its files are changed,
 * which is why many of them sit in blocks and lambdas.
 */
#include "tests/startup/StartupTest.h"

#include "app/LoadState.h"
#include "app/settings/GameSettings.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "engine/scene/Scene.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Toggle.h"
#include "progression/hero/Hero.h"
#include "progression/skills/SkillEquipments.h"
#include "records/protocol/PacketIds.h"
#include "records/state/OldGameState.h"
#include "stages/progress/StageProgresses.h"
#include "startup/LostAccount.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIToggleController.h"

#include <filesystem>
#include <regex>

class StartupTest : public testing::Test {
protected:
    const std::filesystem::path& GetDevice() const { return _device.GetPath(); }

    const Log::Capture log;

private:
    // Googletest builds a new fixture for each test, so the runs of one test share this folder and
    // no other test sees it. It is declared after the log and therefore destroyed before it.
    TemporaryFolder _device;
};

TEST_F(StartupTest, ANewPlayerNamesHimselfAndFindsEverythingAgain) {
    {
        ProgramRun first(GetDevice());
        // Escape must not get rid of the question: a second later Confirm still has to be there,
        // with no time left to wait for it.
        ASSERT_EQ(first.Play("wait Start 1\ntap Start\nwait Confirm\nkey Escape\nstep 1\nwait Confirm 0"), "");
        EXPECT_FALSE(LoadState::IsRun()) << "the game waits for his name";
        // The single letter A is refused with an alarm. It stays in the field, so typing "dele"
        // after it makes the "Adele" that the second run expects.
        ASSERT_EQ(first.Play("tap Body/Name\ntype A\ntap Confirm\nstep 1\nwait Alarm 0\ntap Body/Name\ntype dele\ntap Confirm\nstep 1"), "");
        EXPECT_TRUE(LoadState::IsRun() && GameManager::GetInstance().GetGame()->IsRunning());
        UserClient::GetLocal()->GetGameSettings().SetCameraZoomMode(1);
        UserClient::GetLocal()->GetStageProgresses().GetStageSettings().ToggleStageMode(true);
        UserClient::GetLocal()->GetHero().GetSkillEquipments().ToggleAutoCast(true);
        // The three settings were changed just before the run ends. This leaves them time to be
        // stored; without it the second run could find the old values.
        first.engine.RunFor(3.0);
    }
    ProgramRun second(GetDevice());
    // Enter takes the place of the tap on Start here. The script doesn't answer a question for a
    // name, since the first run has given one.
    ASSERT_EQ(second.Play("wait Start 1\nkey Enter\nstep 1.5"), "");
    EXPECT_TRUE(LoadState::IsRun());
    EXPECT_EQ(UserClient::GetLocal()->GetAuth().GetNickname(), "Adele");
    EXPECT_EQ(UserClient::GetLocal()->GetGameSettings().GetCameraZoomMode(), 1);
    const UIGame& screen = *UIManager::GetLoadedUIFirst<UIGame>();
    EXPECT_TRUE(screen.GetStageAutoToggle()->GetToggle().IsOn());
    EXPECT_TRUE(screen.GetSkillAutoToggle()->GetToggle().IsOn());
}

TEST_F(StartupTest, ALostLineDoesntHoldUpWhoeverHasNoName) {
    ProgramRun run(GetDevice());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm"), "");
    // The server goes while the question is still open, so no answer about a name can come any
    // more. Four seconds later the game has to be entered all the same, but with its time standing
    // still.
    run.StopServer();
    run.engine.RunFor(4.0);
    EXPECT_TRUE(LoadState::IsRun());
    EXPECT_EQ(Time::GetScale(), 0.0f) << "until the line is back";
}

TEST_F(StartupTest, NoGameBeginsWhenTheWindowIsClosedOverTheQuestionForAName) {
    ProgramRun run(GetDevice());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm"), "");
    // As the program ends.
    LocalUser::Release();
    // The question is still waiting for its answer when its objects go. That end must not count as
    // an answer, or the load state would change to a running game with no user left.
    run.engine.GetScene().DestroyAll();
    EXPECT_FALSE(LoadState::IsRun());
}

TEST_F(StartupTest, WhatTheServerStillSaysReachesNobodyWhoHasQuit) {
    // The run is a temporary and ends with this statement. It gets as far as the start screen, so
    // the runs in the loop don't begin on an empty device.
    ASSERT_EQ(ProgramRun(GetDevice()).Play("wait Start 1"), "");
    // Hides the fixture's log of the same name, so the check at the end looks at a capture that
    // was made after the first run.
    const Log::Capture log;
    // Run number n quits after n frames, from 0 to 11, so that the end falls on a different moment
    // of loading each time. The 0.2 seconds after the user's release are there for answers still
    // on their way.
    for (int frame = 0; frame < 12; ++frame) {
        ProgramRun run(GetDevice());
        for (int i = 0; i < frame; ++i) run.engine.RunFrame();
        run.engine.RunLastFrame();
        run.engine.GetScene().DestroyAll();
        LocalUser::Release();
        run.engine.RunFor(0.2);
    }
    // Whoever used a player who has gone would be logged.
    EXPECT_FALSE(log.Contains("Ref<")) << testing::PrintToString(log.GetMessages());
}

TEST_F(StartupTest, SaysWhyItCantGoOnAndQuits) {
    const auto welcome = [](int result) { return ServerSwitches{.welcome = result}; };
    // Each case pairs what the server does wrong with the key of the text that the player must
    // see. In the last two it leaves one kind of answer out, and the client has to notice by
    // itself that nothing comes.
    const struct {
        ServerSwitches switches;
        const char* textKey;
    } cases[] = {
        {welcome(0), "App_NetworkConnection_Failed"},
        {welcome(2), "App_NetworkConnection_OneOrMoreConnected"},
        // A guest has no state; the player may have one.
        {welcome(3), "App_Account_OtherKey"},
        {welcome(4), "App_Ban_Des"},
        {{.muted = {PacketIds::CloudLoadGameStateResponse}}, "App_NetworkConnection_Failed"},
        {{.muted = {PacketIds::CloudSaveReplicaResponse}}, "App_NetworkConnection_Failed"},
    };
    for (const auto& one : cases) {
        ProgramRun run(GetDevice(), one.switches);
        // The long wait is for the muted cases, where the message can't come before the client has
        // given up on the answer.
        EXPECT_EQ(run.Play("wait Message 30"), "") << one.textKey;
        const LocalizedText* message = nullptr;
        // The alert may hold other texts, such as those of its buttons, so the object's name
        // decides. Comparing the key and not the text shown keeps the test independent of the
        // language.
        for (const LocalizedText* text : UIManager::GetInstance().GetAlertContainer()->GetComponentsBelow<LocalizedText>()) {
            if (text->GetObject().GetName() == "Message") message = text;
        }
        ASSERT_TRUE(message);
        EXPECT_EQ(message->GetKey(), one.textKey);
        EXPECT_EQ(run.Play("tap Confirm"), "") << one.textKey;
        EXPECT_TRUE(run.engine.IsQuitting()) << one.textKey;
        // Confirming ends the program; it must not let the player slip into a game that was never
        // loaded.
        EXPECT_NE(LoadState::Get(), ELoadState::LoadComplete);
    }
}

TEST_F(StartupTest, AWrongAccountMakesNobodyNewAndShutsNobodyOut) {
    const std::filesystem::path file = GetDevice() / "account.json";
    const std::filesystem::path copy = file.string() + ".copy";
    // Plays as far as the start screen and returns the uid that the player has there. The run is
    // over on return, so the account files can be replaced between two calls.
    const auto play = [&] {
        ProgramRun run(GetDevice());
        EXPECT_EQ(run.Play("wait Start 5"), "");
        return UserClient::GetLocal()->GetAuth().GetUid();
    };
    const std::string uid = play();
    const std::string sound = Files::Read(file);
    // Takes out the whole field with the space before it and the comma after it, which leaves
    // valid JSON. The check below makes sure that something was removed, as the cases without a
    // checksum would otherwise repeat the ones with it.
    const std::string former = std::regex_replace(sound, std::regex(R"(\s*"checksum": "\w+",)"), "");
    ASSERT_NE(former, sound);
    const auto damage = [](std::string account, std::string_view field) {
        // Changes one digit of the value. In "uid": "0123 the quote that closes the name is at
        // offset 0, the colon at 1, the space at 2, the opening quote at 3, and so offset 5 is the
        // second digit. The 1 there becomes 0. The string was passed by value, so the caller's
        // stays sound.
        char& digit = account.at(account.find(field) + field.size() + 5);
        digit = digit == '0' ? '1' : '0';
        return account;
    };
    const struct {
        std::string account;
        std::string copy;
    } cases[] = {
        {damage(sound, "uid"), sound},
        {damage(sound, "key"), sound},
        {sound, damage(sound, "uid")},
        // Earlier versions wrote no checksum: only the server can tell.
        {former, former},
        {damage(former, "uid"), former},
        {damage(former, "key"), former},
        // From another device, for another server.
        {R"({"uid": "0123456789abcdef0123456789abcdef", "key": "0123456789abcdef0123456789abcdef", "checksum": "ea10bef05be6618d"})", sound},
    };
    for (const auto& one : cases) {
        Files::Write(file, one.account);
        Files::Write(copy, one.copy);
        // The first run has to find the right account although one file is wrong, or both lack a
        // checksum. The second shows that what the first left on the disk still leads to the same
        // player.
        EXPECT_EQ(play(), uid) << one.account;
        EXPECT_EQ(play(), uid) << one.account;
    }
    // Looks at what the last case left behind: the foreign account must not have been overwritten
    // with the player's own.
    EXPECT_NE(Files::Read(file), sound) << "this server says nothing about that account";
}

TEST_F(StartupTest, WhoeverHasOnlyHisGameLeftGoesOnWithIt) {
    const auto play = [&] {
        ProgramRun run(GetDevice());
        EXPECT_EQ(run.Play("wait Start 5"), "");
        return UserClient::GetLocal()->GetAuth().GetUid();
    };
    const std::string uid = play();
    const std::filesystem::path backup = GetDevice() / "backup";
    // Taken before anything is restored, so it is the store as it was while the account still
    // existed.
    std::filesystem::copy(GetDevice() / "server", backup);
    // Two kinds of loss at once: the account file is there but empty, and its copy is missing. The
    // store is all that can tell who played.
    Files::Write(GetDevice() / "account.json", "");
    std::filesystem::remove(GetDevice() / "account.json.copy");
    RestoreLostAccount(GetDevice(), GetDevice() / "server");
    EXPECT_EQ(play(), uid);
    std::filesystem::remove_all(GetDevice() / "server");
    std::filesystem::rename(backup, GetDevice() / "server");
    EXPECT_EQ(play(), uid) << "the backup knows him by the key that he had before";

    // He takes it to a machine where the game has been tried out.
    const std::filesystem::path game = GetDevice() / "game";
    std::filesystem::rename(GetDevice() / "server", game);
    for (const char* file : {"account.json", "account.json.copy"}) std::filesystem::remove(GetDevice() / file);
    // With neither account nor store on the device, this run makes a new player with a store of
    // his own. His account stays in place while the first player's store comes back, so account
    // and store now disagree.
    const std::string other = play();
    ASSERT_NE(other, uid);
    const std::string otherStore = Files::Read(GetDevice() / "server/server.db");
    std::filesystem::remove_all(GetDevice() / "server");
    std::filesystem::rename(game, GetDevice() / "server");
    // As where he takes nothing but the store.
    Files::Write(GetDevice() / "server/server.db.copy", otherStore);
    const std::string account = Files::Read(GetDevice() / "account.json");
    RestoreLostAccount(GetDevice(), GetDevice() / "server");
    EXPECT_EQ(play(), uid);
    // Restoring a second time must change nothing, although the account file still names the other
    // player.
    RestoreLostAccount(GetDevice(), GetDevice() / "server");
    EXPECT_EQ(play(), uid);
    EXPECT_EQ(Files::Read(GetDevice() / "account.json"), account) << "another server may know him by that one";
}

TEST_F(StartupTest, AnOldSaveIsTakenAlongOrLeftAlone) {
    std::filesystem::path save;
    {
        ProgramRun run(GetDevice());
        ASSERT_EQ(run.Play("wait Start 1"), "");
        // The path is asked of a running client and kept, because the files below are laid out
        // while no client runs.
        save = GetDevice() / UserClient::GetLocal()->GetPersistentDataPath();
    }
    const std::filesystem::path backup = save.parent_path() / (save.stem().string() + "_backup.json");
    Models::VT_GameState old;
    old.hero.level.step = 7;
    const std::string good = ToJson(old);
    // Half of the text is JSON that breaks off, while the next one is complete JSON with a word
    // where a number belongs. The two are treated differently below.
    const std::string broken = good.substr(0, good.size() / 2);
    const std::string wrong = std::regex_replace(good, std::regex(R"("step":7)"), R"("step":"seven")");
    ASSERT_NE(wrong, good);
    // The level is what the hero must have after loading, and -1 means that the game must refuse
    // to load. A good backup replaces a missing, broken or wrong save. Where the backup is broken
    // too, a wrong save still lets him begin at 0, but two broken files stop the game, as going on
    // would pass over a save that exists.
    const struct {
        std::string save;
        std::string backup;
        int32_t level;
    } cases[] = {{good, "", 7}, {broken, good, 7}, {"", good, 7}, {wrong, good, 7}, {wrong, broken, 0}, {"", "", 0}, {broken, broken, -1}};
    for (const auto& one : cases) {
        // This server has never seen him.
        std::filesystem::remove_all(GetDevice() / "server");
        std::filesystem::remove_all(save.parent_path());
        std::filesystem::create_directories(save.parent_path());
        // An empty string stands for a file that doesn't exist, not for an empty one.
        if (!one.save.empty()) Files::Write(save, one.save);
        if (!one.backup.empty()) Files::Write(backup, one.backup);

        ProgramRun run(GetDevice());
        run.engine.RunFor(2.0);
        const bool isLoaded = LoadState::Get() == ELoadState::LoadComplete;
        ASSERT_EQ(isLoaded, one.level >= 0);
        if (isLoaded) EXPECT_EQ(UserClient::GetLocal()->GetPersistentDataNew().hero.level.step, one.level);
        else EXPECT_EQ(run.Play("wait Message 0"), "");
        // Whatever came of loading, the old file must keep its content to the byte, even where it
        // couldn't be read.
        if (!one.save.empty()) EXPECT_EQ(Files::Read(save), one.save);
    }
}
