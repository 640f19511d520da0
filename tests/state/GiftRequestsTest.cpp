#include "net/protocol/CouponMessages.h"
#include "tests/state/CloudSaveTest.h"

#include <fmt/format.h>

/// The server has a coupon, worth 100, that each player may use once.
class GiftTest : public CloudSaveTest {
protected:
    GiftTest() {
        for (const char* service : {"auth", "chat", "rank"}) WriteContent(fmt::format("rules/data/settings/services/{}.json", service), "{}");
        WriteContent("rules/server/gifts.json", R"({"coupons": [{"code": "A", "type": "SingleUsePerUser", "rewards": [{"id": 1, "amount": 100}]}]})");
        serverSettings.assetsFolder = GetFolder() / "rules";
        RestartServer();
        StartAndServeCoupons();
    }

    void StartAndServeCoupons() {
        GetNetwork().RegisterResponse<UseCouponResponse>([this](const std::optional<UseCouponResponse>& response) {
            if (!response || !GiftRequests::TakeAnswer(UseCouponResponse::PacketId)) return;
            if (response->Result == EUseCouponResult::Success) SetExp(GetExp() + response->Rewards.at(0).Amount);
        });
        Start();
        RunUntilSaved();
    }
    /// Until a new line is there, and the whole state has gone up.
    void CutLine(const ServerSwitches& switches = {}) {
        RestartServer(switches);
        RunUntil([] { return !GetNetwork().IsConnected(); });
        engine.RunFor(8.0);
    }
    void UseCoupon() {
        GiftRequests::Send(UseCouponRequest{"A"});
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
    EXPECT_EQ(GetStored().hero.level.step, 0);
    RunUntil([] { return !GetNetwork().IsConnected(); });
    RestartServer();
    RunUntilSaved();
    EXPECT_EQ(GetStored().hero.level.step, 5);
    EXPECT_EQ(GetExp(), 0);
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    RunUntilSaved();
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
}

TEST_F(GiftTest, ACouponIsPaidOnceThoughTheProgramIsKilled) {
    // Before the player's state was saved with it...
    UseCoupon();
    EXPECT_EQ(GetExp(), 100);
    KillClient();
    EXPECT_EQ(GetExp(), 0);

    // ...after it was kept on the device...
    ServerSwitches deaf;
    deaf.muted = {PacketIds::CloudSaveReplicaRequest};
    CutLine(deaf);
    UseCoupon();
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
