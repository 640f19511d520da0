/*
 * Plays the whole program against its local server and checks mail, coupons, chat, leaderboards
 * and logs as one player meets them. Start launches the program and taps through the start screen
 * with a small script. After that the tests mix such scripts with direct calls to the services.
 * All runs of a test share one device folder, so what an earlier run saved is there for the next
 * one. The server is filled with 50 players and a chat bot, which gives the boards and the chat
 * some content.
 */
#include "app/LocalServer.h"
#include "engine/core/Log.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "online/ChatServiceClient.h"
#include "online/CouponServiceClient.h"
#include "online/LogServiceClient.h"
#include "online/PostBox.h"
#include "online/PostServiceClient.h"
#include "online/RankServiceClient.h"
#include "progression/items/Inventory.h"
#include "records/values/TimeUtils.h"
#include "stages/progress/StageProgresses.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

#include <algorithm>

/// What the server has for a real player, while nobody else plays on it.
class PlayerServicesTest : public testing::Test {
protected:
    static constexpr uint32_t Gold = 798229815;
    static constexpr uint32_t LuckyStage = 0x3c3cae86;

    // The naming script goes between the tap on Start and the last step, because a new player is
    // asked for a name there. Play gives an empty text when the whole script went through.
    std::unique_ptr<ProgramRun> Start(const std::string& naming = "") {
        auto run = std::make_unique<ProgramRun>(_device.GetPath(), ServerSwitches{.seededPlayers = 50, .hasChatBot = true});
        EXPECT_EQ(run->Play("wait Start 5\ntap Start\n" + naming + "step 1.5"), "");
        return run;
    }
    // For the first run on a device. Later runs of the same test call Start without a script,
    // since the player already has a name.
    std::unique_ptr<ProgramRun> StartAnew() { return Start("wait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\n"); }

    static UserClient& GetUser() { return *UserClient::GetLocal(); }
    static PostBox& GetPostBox() { return GetUser().Get<PostBox>(); }
    static int64_t GetGold() { return GetUser().GetInventory().GetItemById(Gold)->GetAmount(); }
    // Compares only the beginning of the id, so mails of one kind are counted together whatever
    // follows, such as a date.
    static size_t CountPosts(std::string_view id) {
        return static_cast<size_t>(std::ranges::count_if(GetPostBox().GetPostAll(), [id](const Post& post) { return post.ReceivedPostId.starts_with(id); }));
    }
    // Runs frames for as long as the task does. There is no limit here, so the task has to end by
    // itself, with an answer or with its own timeout.
    template <class T>
    static T Finish(ProgramRun& run, const Task<T>& task) {
        while (task.IsRunning()) run.engine.RunFrame();
        return task.GetResult();
    }
    // None also stands for no response at all, so a caller can't tell the two apart.
    static EUseCouponResult UseCoupon(ProgramRun& run, const std::string& code) {
        const auto response = Finish(run, CouponServiceClient::GetInstance().UseCouponAsync({code}));
        return response ? response->Result : EUseCouponResult::None;
    }
    // Both lists have to be empty: the replicas that have been requested and those that still
    // wait.
    static bool IsAllSaved() { return GameStateReplicas::GetRequestedReplicas().empty() && GameStateReplicas::GetReplicaAll().empty(); }

    const Log::Capture log;

private:
    // Belongs to the fixture and so outlives the runs, which are local to the test. A second run
    // therefore finds the account and the data of the first.
    TemporaryFolder _device;
};

TEST_F(PlayerServicesTest, GiftsAreThereOnceAndOthersToo) {
    {
        // The run ends with this block. The program has to be gone before Start launches it again
        // on the same device.
        const auto run = StartAnew();
        const Post* welcome = GetPostBox().GetPost("welcome");
        ASSERT_TRUE(welcome && GetPostBox().GetNotification().IsNotified());
        const int64_t gold = GetGold();
        Finish(*run, PostServiceClient::GetInstance().OpenPostAsync({{"welcome"}}));
        EXPECT_GE(GetGold(), gold + welcome->Rewards.at(0).Amount);
        EXPECT_TRUE(welcome->IsOpen);

        EXPECT_EQ(UseCoupon(*run, "BARROWLIGHT"), EUseCouponResult::Success);
        EXPECT_EQ(UseCoupon(*run, "BARROWLIGHT"), EUseCouponResult::Used);
        EXPECT_EQ(UseCoupon(*run, ""), EUseCouponResult::None);
        EXPECT_EQ(UseCoupon(*run, "barrow"), EUseCouponResult::Unvalid);
        // A refusal holds up nothing.
        GetUser().GetStageProgresses().GetStageProgress(LuckyStage)->SetHighestRecord(0, ObscuredFlexibleNumber(30));
        // The record of 30 set above must be saved although two coupons were just refused. It has
        // 90 frames for that, and the loop ends as soon as nothing is waiting.
        bool isSaved = false;
        for (int frame = 0; frame < 90 && !isSaved; ++frame) {
            run->engine.RunFrame();
            isSaved = IsAllSaved();
        }
        EXPECT_TRUE(isSaved);

        EXPECT_TRUE(Finish(*run, ChatServiceClient::GetInstance().ConnectChatAsync()));
        EXPECT_FALSE(ChatServiceClient::GetInstance().SendChat(GetUser(), "  ")) << "nothing to say";
        EXPECT_TRUE(ChatServiceClient::GetInstance().SendChat(GetUser(), "Hi"));
        EXPECT_FALSE(ChatServiceClient::GetInstance().SendChat(GetUser(), "Hi")) << "too soon";
        run->engine.RunFor(1.5);
        // Only one of the three attempts was sent. The other line is the chat bot's.
        EXPECT_EQ(GetUser().GetChats().GetChatRoom()->GetChatHistroy().size(), 2u);

        Finish(*run, RankServiceClient::GetInstance().RetrieveLeaderboardAllAsync(GetUser()));
        const Leaderboard& lucky = *RankServiceClient::GetInstance().GetLeaderboard("lucky");
        // The score is the record set above, which has reached the server by now. The seeded
        // players keep it from the first rank, and -1 means that the player has no rank on the
        // "dps" board.
        EXPECT_EQ(lucky.GetUserEntry().score, 30);
        EXPECT_GT(lucky.GetUserEntry().rank, 1);
        EXPECT_EQ(RankServiceClient::GetInstance().GetLeaderboard("dps")->GetUserEntry().rank, -1);

        // Without a server the requests fail, but what was fetched before stays: neither the
        // boards nor the mails are emptied by a failure.
        run->StopServer();
        run->engine.RunFor(5.0);
        EXPECT_FALSE(Finish(*run, RankServiceClient::GetInstance().RetrieveLeaderboardAllAsync(GetUser())));
        EXPECT_FALSE(Finish(*run, PostServiceClient::GetInstance().RetrievePostAsync(GetUser())));
        EXPECT_EQ(lucky.GetUserEntry().score, 30);
        EXPECT_TRUE(GetPostBox().GetPost("welcome"));
    }
    // The second run on the same device. The opened mail and the used coupon must still be known,
    // or both gifts could be had twice.
    const auto run = Start();
    EXPECT_TRUE(RankServiceClient::GetInstance().RetrieveRankers());
    EXPECT_TRUE(GetPostBox().GetPost("welcome")->IsOpen);
    EXPECT_EQ(UseCoupon(*run, "BARROWLIGHT"), EUseCouponResult::Used);
    EXPECT_GE(LogServiceClient::GetInstance().GetLogs().size(), 8u) << "what an earlier run couldn't send";
    // The logs left from the first run are sent within this time, and the list is then empty.
    run->engine.RunFor(61.0);
    EXPECT_TRUE(LogServiceClient::GetInstance().GetLogs().empty());
}

TEST_F(PlayerServicesTest, TheChatKeepsFiftyLinesAndWhatWasRefused) {
    const auto run = StartAnew();
    // The chat menu is opened without a tap, so the test has to pass the user that the popup works
    // for.
    auto args = std::make_unique<UIPopupArgs>();
    args->User = &GetUser();
    GameUi::Get().OpenPopup(EntitySpawn({run->engine.GetAssets().Find("ui/menus/chat/menu")->guid}), std::move(args));
    ASSERT_EQ(run->Play("wait Send 60\nstep 1"), "");
    SceneObject& chat = UIManager::GetPopupOpener().GetTopOpenPopup()->GetObject();
    const SceneObject& lines = *chat.FindPath("Contents/Body/List/Content");
    const auto getText = [&](size_t line) { return lines.GetChild(line)->FindPath("Message")->GetComponent<Label>()->GetPlainText(); };
    std::vector<Chat> chats;
    for (int i = 0; i < 53; ++i) chats.push_back({"A", std::to_string(i), Chat::NoRank});
    (*ChatServiceClient::OnBroadcastChatEvent)(chats);
    EXPECT_EQ(lines.GetChildCount(), 50u);
    EXPECT_EQ(getText(0) + getText(49), "A:  3A:  52");

    // Sending directly starts the waiting time, so the tap on Send that follows comes too early.
    // The text must then stay in the field for another try. It is cleared only when the line was
    // really sent, here after two more seconds.
    EXPECT_TRUE(ChatServiceClient::GetInstance().SendChat(GetUser(), "Hi"));
    auto& field = *chat.FindPath("Contents/Body/Message")->GetComponent<InputField>();
    field.SetText("again");
    ASSERT_EQ(run->Play("tap Send\nstep 0.2"), "");
    EXPECT_EQ(field.GetText(), "again") << "too soon";
    ASSERT_EQ(run->Play("step 2\ntap Send\nstep 0.2"), "");
    EXPECT_EQ(field.GetText(), "");
}

TEST_F(PlayerServicesTest, ANewWeekBringsMailToWhoeverLeavesTheGameRunning) {
    const auto run = StartAnew();
    // Sets a record, opens the mails that are already there and crosses into the week that lies
    // the given number of weeks ahead. With the old mails opened, a notification afterwards can
    // come only from new ones.
    const auto playInto = [&](int weeks) {
        StageProgress& stage = *GetUser().GetStageProgresses().GetStageProgress(LuckyStage);
        stage.SetHighestRecord(0, ObscuredFlexibleNumber(30));
        // In the last moment of the week the record would otherwise come too late.
        stage.OnStageExit();
        run->engine.RunFor(0.5);
        Finish(*run, PostServiceClient::GetInstance().OpenPostAsync({{"welcome", "daily " + TimeUtils::ToStringYMDFrom(TimeUtils::Now())}}));
        const DateTime monday = TimeUtils::GetStartOfWeek(TimeUtils::Now()).AddDays(7 * weeks);
        // The clock jumps to 30 seconds before that Monday, and then 65 seconds are played: 30 up
        // to the change of the week and 35 beyond it. The change thus happens while the game is
        // running and not during the jump.
        EXPECT_EQ(run->Play("later " + std::to_string(monday - TimeUtils::Now() - 30.0) + "\nstep 65"), "");
    };
    playInto(1);
    // One finished week with a record brings one mail. The daily one is looked up with the date
    // after the jump, so it has to be new as well.
    EXPECT_EQ(CountPosts("lucky"), 1u);
    EXPECT_EQ(CountPosts("daily " + TimeUtils::ToStringYMDFrom(TimeUtils::Now())), 1u);
    EXPECT_TRUE(GetPostBox().GetNotification().IsNotified());
    playInto(5);
    EXPECT_EQ(CountPosts("lucky"), 1u) << "a long pause counts once, and the first mail has expired";
}
