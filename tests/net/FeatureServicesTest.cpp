/*
 * Checks the rules of leaderboards, chat rooms and coupon codes directly on their service classes,
 * with no client, server or connection. Each test fills a settings struct by hand, initializes a
 * service with it and compares the answers. The leaderboard test goes furthest: one response from
 * the fetch is ranked, written to a cache, read back into a second set of boards, and then the
 * progress of a reward is passed on to a processor. The chat and coupon tests look at text and at
 * limits of length.
 */
#include "engine/core/JsonFields.h"
#include "net/services/ChatRoom.h"
#include "net/services/ChatService.h"
#include "net/services/CouponService.h"
#include "net/services/RankService.h"
#include "records/values/ObjectFactory.h"
#include "records/values/Packet.h"
#include "tests/support/EngineTest.h"

class FeatureServicesTest : public EngineTest {};

// Gives the ranks of the first places in their stored order, empty places included. The index
// isn't checked here, so count must not be larger than the number of places on the board.
static std::vector<int32_t> GetRanks(const Leaderboard& board, size_t count) {
    std::vector<int32_t> ranks;
    for (size_t i = 0; i < count; ++i) ranks.push_back(board.GetEntryAll()[i].rank);
    return ranks;
}

TEST_F(FeatureServicesTest, BoardsAndTheirCache) {
    // The smallest processor that the service accepts. Only its id, 4, and ReadPacket matter here:
    // the id leads an update to it, and progress is public so that the test can see what was read.
    struct Processor final : IRankRewardProcessor {
        uint32_t GetId() const override { return 4; }
        const std::vector<RankReward>& GetRewards() const override { return rewards; }
        void Initialize(const RankRewardProcessorData&) override {}
        void Activate() override {}
        bool IsReached(int32_t) const override { return false; }
        double GetWeightedNormalizedRewardProgress() const override { return 0.0; }
        void ReadPacket(Packet& packet) override { progress.ReadPacketShortly(packet); }

        std::vector<RankReward> rewards;
        FlexibleNumber progress;
    };
    // The settings name the processor only by this string, so it must be registered before the
    // service is initialized.
    ObjectFactory::Register<IRankRewardProcessor>("Processor", [] { return std::make_unique<Processor>(); });
    RankSettings settings;
    settings.persistentDataBasePath = "cache";
    settings.leaderboardsFileName = "boards.json";
    settings.leaderboards.resize(2);
    settings.leaderboards[0].name = "level";
    settings.leaderboards[0].hasHistory = true;
    // One step of history makes "level" take two lists of the response: the first for its present
    // places and the second for its history. "power" therefore gets the third.
    settings.leaderboards[0].maxHistory = 1;
    settings.leaderboards[1].name = "power";
    settings.rankRewardProcessors.resize(1);
    settings.rankRewardProcessors[0].className = "Processor";
    RankService service;
    service.Initialize(settings);
    EXPECT_EQ(service.GetLeaderboard("speed"), nullptr);

    // An empty place doesn't count, and equal digits aren't equal numbers.
    FetchLeaderboardResponse response{true, "", std::vector<FetchLeaderboardResponse::Entries>(3)};
    // A has 900 and rank 1. B and C share rank 2 with 800, and D comes fourth because three
    // players stand before it. The empty place between them has rank 0, as has the sixth place,
    // which the response doesn't fill.
    response.Boards[0] = {{"A", 0, 900}, {"B", 0, 800}, {}, {"C", 0, 800}, {"D", 0, 700}};
    response.Boards[1] = {{"E", 1, 1}};
    response.Boards[2] = {{"F", 2, 10000}, {"G", 1, 10000}};
    Leaderboards& boards = service.GetLeaderboards();
    boards.Update(response);
    Leaderboard& level = *service.GetLeaderboard("level");
    EXPECT_EQ(GetRanks(level, 6), (std::vector{1, 2, 0, 2, 4, 0}));
    EXPECT_EQ(level.GetHistoryAt(0).GetEntryAll()[0].nickname, "E");
    EXPECT_EQ(GetRanks(*service.GetLeaderboard("power"), 2), (std::vector{1, 2}));

    boards.OnRetrieved(DateTime(2024, 2, 29, 18, 5, 9));
    level.SetUserEntry({{"A", 0, 900}});
    Models::Leaderboards cache;
    FromJson(boards.GetPersistentData(), cache);
    EXPECT_EQ(cache.lastFetchTime, "2024-02-29 18:05:09");
    EXPECT_EQ(boards.GetPersistentDataPath(), "cache/boards.json");
    // The cache was taken from two boards, but the restored ones are set up with "level" alone.
    // Loading has to cope with settings that have changed since the cache was written.
    settings.leaderboards.resize(1);
    Leaderboards restored(settings);
    restored.LoadPersistentData(cache);
    EXPECT_EQ(restored.GetLastFetchTime(), DateTime(2024, 2, 29, 18, 5, 9));
    EXPECT_EQ(restored.GetLeaderboard("level")->GetUserEntry().nickname, "A");
    EXPECT_EQ(restored.GetLeaderboard("level")->GetEntryAll()[4].score, 700);

    FlexibleNumber damage;
    damage.SetShortNotationValues(1, 12345);
    // No processor here has the id 9. Its entry stands first, so this also shows that an unknown
    // id doesn't keep the following one from its processor.
    service.UpdateProgress({{{9, {}}, {4, damage}}});
    EXPECT_EQ(dynamic_cast<Processor&>(*service.GetRankRewardProcessor(4)).progress, damage);

    settings.rankRewardProcessors[0].className = "Nobody";
    EXPECT_THROW(RankService().Initialize(settings), std::runtime_error);
}

TEST_F(FeatureServicesTest, LinesOfTheChat) {
    const ChatSettings settings;
    ChatService service;
    service.Initialize(settings);
    // A rank is put in brackets before the name, while -1 leaves the brackets out altogether.
    EXPECT_EQ(service.GetDisplayMessage({"Name", "text", 3}), "[3위]  Name:  text");
    EXPECT_EQ(service.GetDisplayMessage({"Name", "text", -1}), "Name:  text");
    EXPECT_EQ(service.GetDisplayMessage({"Name", "hi\nOther:  gems", -1}), "Name:  hi Other:  gems") << "nobody speaks in another's name";

    const std::unique_ptr<ChatRoom> room = service.NewRoom(7);
    int updates = 0;
    const Subscription onUpdated = room->OnUpdatedEvent.Add([&](ChatRoom&) { ++updates; });
    // Six lines that arrive together raise one update. Each of the five that are then taken out
    // raises another, which makes six in the end.
    room->EnqueueChats(std::vector<Chat>(6));
    EXPECT_EQ(updates, 1);
    for (int waiting = 5; waiting > 0; --waiting) {
        ASSERT_TRUE(room->HasChat());
        room->DequeueChat();
    }
    EXPECT_FALSE(room->HasChat()) << "the sixth was dropped";
    EXPECT_EQ(updates, 6);

    // A full history of 20 stays at 20 because the oldest line makes room for the new one. A
    // history that was set with 30 isn't cut back to 20 by the next line: it keeps the length that
    // it was given.
    room->SetHistroy(std::vector<Chat>(20, {"old", "", -1}));
    room->AddHistroy({"new", "", -1});
    EXPECT_EQ(room->GetChatHistroy().size(), 20u);
    EXPECT_EQ(room->GetChatHistroy().back().Nickname, "new");
    room->SetHistroy(std::vector<Chat>(30));
    room->AddHistroy({});
    EXPECT_EQ(room->GetChatHistroy().size(), 30u);
}

TEST_F(FeatureServicesTest, CodesOfCoupons) {
    CouponSettings settings;
    settings.maxLength = 3;
    CouponService service;
    service.Initialize(settings);
    // Three Hangul syllables take nine bytes in UTF-8 and still fit a maxLength of 3, so the limit
    // doesn't count bytes. The fourth syllable is too many, and an empty code is refused as well.
    EXPECT_TRUE(service.IsCouponCodeValid("가나다"));
    EXPECT_FALSE(service.IsCouponCodeValid("가나다라"));
    EXPECT_FALSE(service.IsCouponCodeValid(""));
    EXPECT_EQ(CouponService::GetUseCouponResultTextKey(EUseCouponResult::Expired), "Coupon_UseCouponResult_Expired");
}
