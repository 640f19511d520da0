/*
 * Checks that a gift is paid once, whatever goes wrong between its request, its answer and the
 * save of its payment. A request goes out through GiftRequests::Send. The fixture's response
 * handlers ask TakeAnswer whether to pay, and pay through SetExp, which makes a replica that must
 * be uploaded like any other change. Single tests stage chosen failures with ServerSwitches, and
 * GiftChaosTest mixes them at random and compares the sum.
 */
#include "records/protocol/CouponMessages.h"
#include "records/protocol/PostMessages.h"
#include "records/values/TimeUtils.h"
#include "tests/state/CloudSaveTest.h"

#include <fmt/format.h>

#include <random>

/// The server has a coupon, worth 100, that each player may use once. So is each mail.
class GiftTest : public CloudSaveTest {
protected:
    GiftTest() {
        for (const char* service : {"auth", "chat", "rank"}) WriteContent(fmt::format("rules/data/settings/services/{}.json", service), "{}");
        WriteContent("rules/server/gifts.json", R"({"coupons": [{"code": "A", "type": "SingleUsePerUser", "rewards": [{"id": 1, "amount": 100}]}]})");
        // The rules are written and their folder set before the restart, so that the new server
        // starts with them.
        serverSettings.assetsFolder = GetFolder() / "rules";
        RestartServer();
        StartAndServeCoupons();
    }

    void StartAndServeCoupons() {
        // RestartClient initializes the network manager anew, so the handlers are registered again
        // for each run, before Start connects.
        GetNetwork().RegisterResponse<UseCouponResponse>([this](const std::optional<UseCouponResponse>& response) {
            // TakeAnswer is told of refusals too, so it stands before the test of the result. When
            // it returns false the answer is dropped and nothing is paid.
            if (!response || !GiftRequests::TakeAnswer(UseCouponResponse::PacketId, response->Result == EUseCouponResult::Success)) return;
            if (response->Result == EUseCouponResult::Success) SetExp(GetExp() + response->Rewards.at(0).Amount);
        });
        GetNetwork().RegisterResponse<OpenPostResponse>([this](const std::optional<OpenPostResponse>& response) {
            // The pay follows the ids that the server reports as received, not those that were
            // asked for: two ids pay 200.
            if (response && GiftRequests::TakeAnswer(OpenPostResponse::PacketId, response->Success)) SetExp(GetExp() + 100 * std::ssize(response->ReceivedPostIds));
        });
        Start();
        RunUntilSaved();
    }
    /// Until a new line is there, and the whole state has gone up.
    void CutLine(const ServerSwitches& switches = {}) {
        // The client may still count as connected just after the restart. Waiting for the loss
        // first keeps the 8 seconds from running out on the old line.
        RestartServer(switches);
        RunUntil([] { return !GetNetwork().IsConnected(); });
        engine.RunFor(8.0);
    }
    void UseCoupon() {
        GiftRequests::Send(UseCouponRequest{"A"});
        // Long enough for an answer that isn't delayed, but shorter than the minSaveRequestTime of
        // 5, so a test can look at a payment before it is uploaded.
        engine.RunFor(0.2);
    }
    void KillClient() {
        RestartServer();
        RestartClient();
        StartAndServeCoupons();
    }
};

TEST_F(GiftTest, ACouponWhoseAnswerWasLostIsPaidLater) {
    ServerSwitches mute;
    mute.muted = {PacketIds::UseCouponResponse};
    CutLine(mute);
    UseCoupon();
    // An upload would settle it.
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Step_Id, IntFieldValue(5));
    engine.RunFor(5.0);
    // The step is held back as long as the coupon's answer is missing, so the server still has 0
    // after 5 seconds.
    EXPECT_EQ(GetStored().hero.level.step, 0);
    // Nothing in the test cuts this line: the client itself gives it up while the answer stays
    // out.
    RunUntil([] { return !GetNetwork().IsConnected(); });
    RestartServer();
    RunUntilSaved();
    EXPECT_EQ(GetStored().hero.level.step, 5);
    // The new connection alone pays nothing; the coupon has to be asked for again.
    EXPECT_EQ(GetExp(), 0);
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    EXPECT_FALSE(GiftRequests::GetUnsaved().empty());
    RunUntilSaved();
    EXPECT_TRUE(GiftRequests::GetUnsaved().empty()) << "it is safe, and needn't be asked for again";
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
}

TEST_F(GiftTest, ACouponIsPaidOnceThoughTheProgramIsKilled) {
    // Before the player's state was saved with it...
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    // The payment is in the kept state only, as no upload had time to run. The kill loses it, and
    // the next run loads 0.
    KillClient();
    EXPECT_EQ(GetExp(), 0);

    // ...after it was kept on the device...
    ServerSwitches deaf;
    deaf.muted = {PacketIds::CloudSaveReplicaRequest};
    CutLine(deaf);
    UseCoupon();
    // The server ignores replicas here, so the copy that is written on losing focus is what brings
    // the 100 back after the kill.
    LoseFocus();
    KillClient();
    EXPECT_EQ(GetExp(), 100);
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);

    // ...and after a cut line.
    CutLine();
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    EXPECT_EQ(GetStored().hero.level.exp, 100);
}

TEST_F(GiftTest, ACouponThatTheServerCantTakeIsPaidLater) {
    ServerSwitches failing;
    failing.failing = {PacketIds::UseCouponRequest};
    failing.muted = {PacketIds::CloudSaveReplicaRequest};
    CutLine(failing);
    UseCoupon();
    EXPECT_EQ(GetExp(), 0);
    CutLine();
    RunUntilSaved();
    EXPECT_EQ(GetExp(), 0);
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
}

TEST_F(GiftTest, ACouponIsPaidOnceThoughItIsTypedAgainAsSoonAsTheLineIsBack) {
    ServerSwitches deaf;
    deaf.muted = {PacketIds::CloudSaveReplicaRequest};
    CutLine(deaf);
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    RestartServer();
    // The wait for the loss comes first, since a wait for a connection would end at once on the
    // old line.
    RunUntil([] { return !GetNetwork().IsConnected(); });
    RunUntil([] { return GetNetwork().IsConnected(); });
    // 40 tries of 0.2 seconds cover 8 seconds, so they fall before, during and after the upload
    // that settles the payment.
    for (int i = 0; i < 40; ++i) UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    RunUntilSaved();
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
}

TEST_F(GiftTest, ASlowAnswerIsntTakenForThatOfTheNextRequest) {
    ServerSwitches slow;
    slow.delaySeconds[PacketIds::UseCouponResponse] = 7.0;
    CutLine(slow);
    UseCoupon();
    // The answer takes 7 seconds and only 0.2 have passed, so the first coupon is still open and a
    // second request is refused. Once it is answered, Send accepts one again.
    EXPECT_FALSE(GiftRequests::Send(UseCouponRequest{"wrong"}));
    engine.RunFor(8.0);
    EXPECT_EQ(GetExp(), 100);
    EXPECT_TRUE(GiftRequests::Send(UseCouponRequest{"wrong"}));
}

/// Whatever is cut, killed, muted, slow or refused between them, each coupon and each mail pays once in the end.
class GiftChaosTest : public GiftTest, public testing::WithParamInterface<int> {};

TEST_P(GiftChaosTest, EachIsPaidOnce) {
    static constexpr std::string_view Codes = "ABCDE";
    std::vector<std::string> coupons;
    std::vector<std::string> posts;
    for (const char code : Codes) {
        coupons.push_back(fmt::format(R"({{"code": "{}", "type": "SingleUsePerUser", "rewards": [{{"id": 1, "amount": 100}}]}})", code));
        posts.push_back(fmt::format(R"({{"id": "{}", "scheduleType": "Daily", "scheduleTimeSpan": "0:00"}})", code));
    }
    WriteContent("rules/server/gifts.json", fmt::format(R"({{"coupons": [{}], "scheduledPosts": [{}]}})", fmt::join(coupons, ", "), fmt::join(posts, ", ")));
    // std::mt19937 gives the same numbers for a seed on every platform, so a failing seed can be
    // repeated. One draw more or less changes all that follow.
    std::mt19937 random(static_cast<unsigned>(GetParam()));
    // The day is taken once, so the mail ids stay the same and a repeated request asks for the
    // same mail.
    const std::string today = TimeUtils::ToStringYMDFrom(TimeUtils::Now());
    const auto use = [&](char code) {
        // Send may refuse while an earlier request is open. The result is ignored, because the
        // rounds at the end ask for everything again.
        GiftRequests::Send(UseCouponRequest{std::string(1, code)});
        GiftRequests::Send(OpenPostRequest{{fmt::format("{} {}", code, today)}});
        engine.RunFor(double(random() % 10) / 10.0);
    };
    CutLine();
    RunUntilSaved();
    for (int step = 0; step < 25; ++step) {
        // Values 3 to 5 reach the default case, so about half of the steps ask for a gift.
        switch (random() % 6) {
        case 0: {
            ServerSwitches switches;
            if (random() % 2) switches.muted.insert(PacketIds::CloudSaveReplicaRequest);
            if (random() % 4 == 0) switches.delaySeconds = {{PacketIds::UseCouponResponse, 3.0}, {PacketIds::OpenPostResponse, 2.0}};
            if (random() % 3 == 0) switches.failing = {PacketIds::UseCouponRequest, PacketIds::OpenPostRequest};
            RestartServer(switches);
            // Between 0 and 11.9 seconds, so the next step may meet a line that is still down or
            // one that is back.
            engine.RunFor(double(random() % 120) / 10.0);
            break;
        }
        case 1: LoseFocus(); break;
        case 2: KillClient(); break;
        default: use(Codes[random() % Codes.size()]);
        }
    }
    // The first round collects what is still owed, and the second would show a gift that pays
    // twice.
    for (int round = 0; round < 2; ++round) {
        CutLine();
        RunUntilSaved();
        for (const char code : Codes) {
            use(code);
            engine.RunFor(1.0);
        }
        RunUntilSaved();
    }
    // Five coupons and five mails at 100 each.
    EXPECT_EQ(GetExp(), 1000);
}

INSTANTIATE_TEST_SUITE_P(Seeds, GiftChaosTest, testing::Range(0, 20));
