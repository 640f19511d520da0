/*
 * Plays whole stories against a running server: mail, coupons, leaderboards, rewards for ranks,
 * chat, logs and the operator's commands. The fixture writes small rule files and starts the
 * server again with them, and the numbers that the tests expect come from there. Ask waits for an
 * answer while Send doesn't, so an Ask on the same connection makes sure that what was sent before
 * has been handled, above all before Execute, which goes around the connections. What a player is
 * given counts as received only once he saves his state on the same connection; until then a new
 * connection offers it again.
 */
#include "tests/server/LocalServerTest.h"

#include "engine/platform/Files.h"
#include "records/protocol/ChatMessages.h"
#include "records/protocol/CloudSaveMessages.h"
#include "records/protocol/CouponMessages.h"
#include "records/protocol/LogMessages.h"
#include "records/protocol/NicknameMessages.h"
#include "records/protocol/PostMessages.h"
#include "records/protocol/RankMessages.h"
#include "records/values/TimeUtils.h"

#include <future>
#include <random>

/// What the server does for its players, with rules of its own.
class FeaturesTest : public LocalServerTest {
protected:
    // The limits are tiny so that the tests reach them with few messages: five characters to a
    // chat message, two players to a room, two rooms and three remembered messages.
    FeaturesTest() {
        WriteContent("rules/data/settings/services/auth.json", R"({"settings": {"nicknameMinLen": 1, "nicknameMaxLen": 8}})");
        WriteContent("rules/data/settings/services/chat.json", R"({"settings": {"maxMsgLen": 5, "minChatInterval": 60, "maxRoom": 2, "maxUserPerRoom": 2, "maxChatHistory": 3}})");
        // A fetch returns power at 0, other at 1, dps at 2 and the finished period of dps at 3;
        // the tests use these numbers. Only power and dps have a score, so players send two, in
        // this order. Only dps is emptied when its period is closed.
        WriteContent("rules/data/settings/services/rank.json", R"({"settings": {
            "leaderboards": [
                {"name": "power", "score": "Power", "recordReward": {"rewardPost": {"id": "rank", "title": "Rank"}, "rewardSteps": [{"endRank": 1, "rewards": [{"id": 7, "amount": 3}]}]}},
                {"name": "other"},
                {"name": "dps", "score": "StageRecord", "hasHistory": true, "maxHistory": 1, "recordReward": {
                    "rewardInterval": "Weekly", "resetOnRewardProvide": true, "rewardPost": {"id": "dps"}, "rewardSteps": [{"endRank": 0}]}}],
            "rankRewardProcessors": [{"id": 1, "rewardInterval": "Weekly", "rewards": [
                {"goal": {"values": [300]}, "rewardPost": {"id": "goal"}}, {"goal": {"values": [0, 5000]}, "rewardPost": {"id": "far goal"}}]}]}})");
        WriteContent("rules/server/company.json", R"({"names": ["Ann"], "best": {"other": 100000}})");
        // One post and one coupon expired in 2001 and must not be given out. A daily post lives
        // for seven and a half days.
        WriteContent("rules/server/gifts.json", R"({
            "initialPosts": [{"id": "p1", "title": "Hi", "expirationTime": "2099-01-01", "rewards": [{"id": 7, "amount": 100}]},
                             {"id": "old", "expirationTime": "2001-01-01"}],
            "scheduledPosts": [{"id": "daily", "expirationTimeSpan": "7.12:00:00", "scheduleType": "Daily", "scheduleTimeSpan": "0:00"}],
            "coupons": [{"code": "ONE", "type": "SingleUse", "rewards": [{"id": 7, "amount": 1}]}, {"code": "EACH", "type": "SingleUsePerUser"},
                        {"code": "OLD", "type": "SingleUse", "expirationTime": "2001-01-01"}]})");
        // The only item in the rules is number 7, the one that the rewards consist of; a command
        // that names item 8 fails.
        WriteContent("rules/data/items/gold.json", R"({"guid": "00000007-0000-0000-0000-000000000000"})");
        std::filesystem::create_directories(GetFolder() / "rules/data/rewards");
        // The server reads its rules at the start, so the folder has to be set before the restart.
        settings.assetsFolder = GetFolder() / "rules";
        Restart({});
    }
    // The shifted day would otherwise outlast the test and change the dates in the next one.
    ~FeaturesTest() override { TimeUtils::SetTestDay(0); }

    // The nickname is the player's own digit, so that "10" in an expected text means player 1 and
    // then player 0.
    RawSocket ConnectAsNamed(char player) const {
        RawSocket client = ConnectAs(player);
        Ask<SetNicknameResponse>(client, SetNicknameRequest{std::string(1, player)});
        return client;
    }
    // Lists only the posts that aren't opened yet; opened ones stay in the answer of the server
    // until they are deleted.
    static std::vector<std::string> GetNewMails(const RawSocket& client) {
        std::vector<std::string> ids;
        for (const Post& post : Ask<FetchPostResponse>(client, FetchPostRequest{}).Posts) {
            if (!post.IsOpen) ids.push_back(post.ReceivedPostId);
        }
        return ids;
    }
    // Returns the ids that the server has really opened, which may be fewer than were asked for.
    static std::vector<std::string> Open(const RawSocket& client, std::vector<std::string> ids) {
        return Ask<OpenPostResponse>(client, OpenPostRequest{std::move(ids)}).ReceivedPostIds;
    }
    // Saves a default state. The tests call it to confirm what the player was given on this
    // connection.
    static void SaveState(const RawSocket& client) { Ask<SaveGameStateResponse>(client, SaveGameStateRequest{}); }
    static void AddProgress(const RawSocket& client, uint32_t id, int32_t index, int64_t damage) {
        AddRankRewardProgressRequest request{id, {}};
        request.HighestProgress.SetShortNotationValues(index, damage);
        Ask<AddRankRewardProgressResponse>(client, request);
    }
    // The answer arrives through a callback, so the promise turns it into a result to wait for.
    // get() also keeps the promise in place until the callback has used it.
    std::string Execute(const std::string& command) {
        std::promise<std::string> answer;
        server->GetServer().Execute(command, [&](const std::string& text) { answer.set_value(text); });
        return answer.get_future().get();
    }
};

using Ids = std::vector<std::string>;

TEST_F(FeaturesTest, AMailIsOpenedOnce) {
    const std::string daily = "daily " + TimeUtils::ToStringYMDFrom(TimeUtils::Now());
    {
        const RawSocket client = ConnectAsNamed('0');
        EXPECT_EQ(GetNewMails(client), (Ids{"p1", daily}));
        // The expired post, the second "p1" and the unknown id are left out without spoiling the
        // rest.
        EXPECT_EQ(Open(client, {"old", "p1", "p1", daily, "none"}), (Ids{"p1", daily}));
        EXPECT_EQ(Open(client, {"p1", daily}), Ids{});
        EXPECT_TRUE(Ask<DeletePostResponse>(client, DeletePostRequest{}).Success);
        EXPECT_EQ(GetNewMails(client), Ids{});
    }
    {
        // The player's state was never saved with what was in them.
        const RawSocket client = ConnectAs('0');
        // Even the deleted posts are back: opening and deleting were both undone with the
        // connection that never saved.
        EXPECT_EQ(GetNewMails(client), (Ids{"p1", daily}));
        EXPECT_EQ(Open(client, {"p1"}), Ids{"p1"});
        SaveState(client);
    }
    Restart({});
    {
        const RawSocket client = ConnectAs('0');
        EXPECT_EQ(GetNewMails(client), Ids{daily});
        // The opened "p1" is still listed beside the daily one until it is deleted.
        EXPECT_EQ(Ask<FetchPostResponse>(client, FetchPostRequest{}).Posts.size(), 2u);
        Ask<DeletePostResponse>(client, DeletePostRequest{});
        EXPECT_EQ(Ask<FetchPostResponse>(client, FetchPostRequest{}).Posts.size(), 1u);
        EXPECT_EQ(Execute("mail 0 7 5"), "sent");
        EXPECT_EQ(Ask<FetchPostResponse>(client, FetchPostRequest{}).Posts.back().Rewards.at(0).Amount, 5);
    }
    TimeUtils::SetTestDay(1);
    // The daily posts of both days and the one sent by command.
    EXPECT_EQ(GetNewMails(ConnectAs('0')).size(), 3u);
    TimeUtils::SetTestDay(30);
    // Left are the one sent by command and the daily one of this day.
    EXPECT_EQ(GetNewMails(ConnectAs('0')).size(), 2u) << "two of the daily ones have expired";
    // By now these are deleted, and a new one must not be taken for one that he has.
    TimeUtils::SetTestDay(90);
    ConnectAs('0');
    EXPECT_EQ(Execute("mail 0 7 5"), "sent");
    // Both posts sent by command and the daily one of this day. If the second had been given the
    // id of the first, there would be only 2.
    EXPECT_EQ(GetNewMails(ConnectAs('0')).size(), 3u);
}

TEST_F(FeaturesTest, ACouponIsUsedOnce) {
    // Sends the code and returns the result alone; each call is a request of its own on the given
    // connection.
    const auto use = [](const RawSocket& client, const char* code) { return Ask<UseCouponResponse>(client, UseCouponRequest{code}).Result; };
    const RawSocket first = ConnectAs('0');
    const RawSocket second = ConnectAs('1');
    EXPECT_EQ(Ask<UseCouponResponse>(first, UseCouponRequest{"ONE"}).Rewards.at(0).Id, 7u);
    EXPECT_EQ(use(second, "ONE"), EUseCouponResult::Used);
    EXPECT_EQ(use(first, "EACH"), EUseCouponResult::Success);
    EXPECT_EQ(use(first, "EACH"), EUseCouponResult::Used);
    EXPECT_EQ(use(second, "EACH"), EUseCouponResult::Success);
    EXPECT_EQ(use(second, "OLD"), EUseCouponResult::Expired);
    // Codes are compared with their case, so "one" isn't "ONE".
    EXPECT_EQ(use(second, "one"), EUseCouponResult::Unvalid);
    // Only the first player saves, which is why the two new connections below get different
    // results for the same coupon.
    SaveState(first);
    EXPECT_EQ(use(ConnectAs('0'), "EACH"), EUseCouponResult::Used);
    EXPECT_EQ(use(ConnectAs('1'), "EACH"), EUseCouponResult::Success) << "he may never have got it";
}

TEST_F(FeaturesTest, ACouponForOneStaysWithWhoUsedItFirst) {
    // Connects anew for each use, so nothing that the connection itself remembers can decide the
    // result.
    const auto use = [this](char player) { return Ask<UseCouponResponse>(ConnectAs(player), UseCouponRequest{"ONE"}).Result; };
    EXPECT_EQ(use('0'), EUseCouponResult::Success);
    Restart({});
    // The coupon is reserved for player 0 even though he hasn't saved, and the reservation
    // outlasts the restart. Otherwise two players could have the reward of a coupon for one.
    EXPECT_EQ(use('1'), EUseCouponResult::Used);
    EXPECT_EQ(use('0'), EUseCouponResult::Success) << "he may never have got it";
    const RawSocket first = ConnectAs('0');
    // Used once more on the connection that then saves, since a save confirms only what came over
    // the same connection.
    EXPECT_EQ(Ask<UseCouponResponse>(first, UseCouponRequest{"ONE"}).Result, EUseCouponResult::Success);
    SaveState(first);
    EXPECT_EQ(use('0'), EUseCouponResult::Used);
}

TEST_F(FeaturesTest, Boards) {
    // Writes each entry as nickname, index and score. Entries without a nickname are skipped,
    // because a board has those too where nobody is listed.
    const auto getBoard = [](const RawSocket& client, size_t board) {
        const FetchLeaderboardResponse response = Ask<FetchLeaderboardResponse>(client, FetchLeaderboardRequest{});
        std::string text;
        for (const Models::LeaderboardEntry& entry : response.Boards.at(board)) {
            if (!entry.nickname.empty()) text += fmt::format("{}:{}/{} ", entry.nickname, entry.highestIndex, entry.score);
        }
        return text;
    };
    const auto send = [](const RawSocket& client, std::vector<ShortScore> scores) { Send(client, SendLeaderboardScoreRequest{std::move(scores)}); };
    const RawSocket first = ConnectAsNamed('0');
    const RawSocket second = ConnectAsNamed('1');
    const RawSocket nameless = ConnectAs('2');
    send(first, {{0, 900}, {0, 50}});
    // Both values are lower than before: power takes the latest and becomes 800, dps keeps the
    // best and stays 50.
    send(first, {{0, 800}, {0, 40}});
    // Three scores for two scored boards: the message changes nothing.
    send(first, {{0, 1}, {0, 1}, {0, 1}});
    // The power of player 1 is accepted, but neither this damage nor the next brings him onto the
    // dps board.
    send(second, {{1, 10001}, {8, 10001}});
    send(second, {{1, 10001}, {7, INT64_MAX}});
    send(nameless, {{2, 10001}, {2, 10001}});
    // Each line is served in order, but not one after the other.
    for (const RawSocket* client : {&first, &second, &nameless}) getBoard(*client, 0);
    EXPECT_EQ(getBoard(first, 0), "1:1/10001 0:0/800 ") << "the latest power";
    EXPECT_EQ(getBoard(first, 1), "");
    EXPECT_EQ(getBoard(first, 2), "0:0/50 ") << "the best damage";

    SaveGameStateRequest save;
    NewModels::Hero& hero = save.GameState.hero;
    // The same item 5 goes into the first slot of all four kinds of equipment, so the rankers'
    // costume and weapon can be checked with one number.
    for (NewModels::Equipments* equipments : {&hero.equipmentEquipments, &hero.skills.equipments, &hero.costumeEquipments, &hero.pets.equipments}) {
        equipments->presets.presets[0].slots[0] = {false, 5};
    }
    hero.level.step = 9;
    // There is no status to show before the player has saved a state.
    EXPECT_FALSE(Ask<FetchUserStatusResponse>(first, FetchUserStatusRequest{"1"}).Success);
    Ask<SaveGameStateResponse>(second, save);
    EXPECT_EQ(Ask<FetchUserStatusResponse>(first, FetchUserStatusRequest{"1"}).UserStatus.HeroSts.LevelStep, 9);
    const std::vector<Models::Ranker> rankers = Ask<FetchRankerResponse>(first, FetchRankerRequest{}).Rankers.rankers;
    // The third nickname is empty, which leaves "1" and "0".
    EXPECT_EQ(rankers[0].nickname + rankers[1].nickname + rankers[2].nickname, "10");
    EXPECT_EQ(rankers[0].equippedCostumeId, 5u);
    EXPECT_EQ(rankers[0].equippedWeaponId, 5u);

    EXPECT_EQ(Execute("close-period power"), "closed");
    EXPECT_EQ(Ask<FetchPostResponse>(second, FetchPostRequest{}).Posts.back().Title, "Rank");
    // Closing pays the reward but leaves power as it is; dps below is emptied, and its entries
    // move to the board of the finished period.
    EXPECT_EQ(getBoard(first, 0), "1:1/10001 0:0/800 ");
    Execute("close-period dps");
    EXPECT_EQ(getBoard(first, 2), "");
    EXPECT_EQ(getBoard(first, 3), "0:0/50 ");

    ServerSwitches switches;
    switches.seededPlayers = 400;
    Restart(switches);
    const RawSocket lonely = ConnectAs('0');
    // The second round shows that the invented players still stand on the board after the command.
    // The first bears the name from company.json, and the last one listed is Soul300, although 400
    // were asked for.
    for (int closed = 0; closed < 2; ++closed) {
        const std::vector<Models::LeaderboardEntry> others = Ask<FetchLeaderboardResponse>(lonely, FetchLeaderboardRequest{}).Boards.at(1);
        EXPECT_EQ(others.front().nickname + others.back().nickname, "AnnSoul300");
        Execute("close-period other");
    }
    // The company's rules give a best value for "other" alone, so the invented players have no
    // damage.
    EXPECT_EQ(getBoard(lonely, 2), "") << "nobody knows how much damage they deal";
    EXPECT_TRUE(Ask<FetchUserStatusResponse>(lonely, FetchUserStatusRequest{"Soul300"}).Success);
}

TEST_F(FeaturesTest, OnlyWhatWasPlayedInThisPeriodCounts) {
    const RawSocket client = ConnectAsNamed('0');
    // Sends a damage and tells whether the dps board has a named entry at its front.
    const auto isListed = [&](int64_t damage) {
        Send(client, SendLeaderboardScoreRequest{{{0, 900}, {0, damage}}});
        return !Ask<FetchLeaderboardResponse>(client, FetchLeaderboardRequest{}).Boards.at(2).front().nickname.empty();
    };
    EXPECT_TRUE(isListed(50));
    Execute("close-period dps");
    // The same 50 as before the close is taken for the old result, sent again by a client that
    // hasn't noticed the new period.
    EXPECT_FALSE(isListed(50)) << "his clock is behind, and he has it still";
    Execute("close-period dps");
    EXPECT_FALSE(isListed(50));
    // A 0 isn't listed itself, but it shows that the client has begun anew. The 50 after it was
    // therefore played in this period and counts.
    EXPECT_FALSE(isListed(0));
    EXPECT_TRUE(isListed(50));
}

TEST_F(FeaturesTest, EverybodyOnABoardIsPaid) {
    // Gives the 400 invented players damage too, up to 100000, against which the player's 1 is
    // next to nothing. The reward step of dps with endRank 0 has to reach him all the same.
    WriteContent("rules/server/company.json", R"({"best": {"dps": 100000}})");
    ServerSwitches switches;
    switches.seededPlayers = 400;
    Restart(switches);
    const RawSocket last = ConnectAsNamed('0');
    Send(last, SendLeaderboardScoreRequest{{{0, 900}, {0, 1}}});
    // Only waits: its answer shows that the score sent before it has been handled, so that the
    // close finds it.
    Ask<FetchPostResponse>(last, FetchPostRequest{});
    Execute("close-period dps");
    EXPECT_TRUE(GetNewMails(last).back().starts_with("dps"));
}

TEST_F(FeaturesTest, ABannedCheatIsOnNoBoard) {
    const RawSocket honest = ConnectAsNamed('0');
    const RawSocket cheat = ConnectAsNamed('1');
    for (const RawSocket* client : {&honest, &cheat}) {
        // The cheat sends an enormous power and the same damage as the honest player, so he has
        // entries on both boards.
        Send(*client, SendLeaderboardScoreRequest{{{client == &cheat ? 7 : 0, client == &cheat ? 99'999'999 : 900}, {0, 50}}});
        Ask<FetchPostResponse>(*client, FetchPostRequest{});
    }
    // Closed before the ban, so that the cheat also stands in the finished period and has to
    // vanish from there as well.
    Execute("close-period dps");
    Execute("ban 1");
    const std::vector<FetchLeaderboardResponse::Entries> boards = Ask<FetchLeaderboardResponse>(honest, FetchLeaderboardRequest{}).Boards;
    // The second nickname is empty, so the sum is "0" only if the cheat is gone from both boards.
    for (const size_t board : {0, 3}) EXPECT_EQ(boards.at(board).at(0).nickname + boards.at(board).at(1).nickname, "0");
    EXPECT_EQ(Ask<FetchRankerResponse>(honest, FetchRankerRequest{}).Rankers.rankers.front().nickname, "0");
    Execute("close-period power");
    // The reward ends at rank 1. The honest player gets it, so the banned one no longer takes up
    // that rank.
    EXPECT_EQ(Ask<FetchPostResponse>(honest, FetchPostRequest{}).Posts.back().Title, "Rank");
}

TEST_F(FeaturesTest, WhoSharesARankGetsItsReward) {
    std::vector<RawSocket> players;
    for (char player = '0'; player < '3'; ++player) {
        players.push_back(ConnectAsNamed(player));
        // Players 0 and 1 share the first rank with 900, and player 2 is behind them with 800.
        Send(players.back(), SendLeaderboardScoreRequest{{{0, player == '2' ? 800 : 900}, {0, 1}}});
        Ask<FetchPostResponse>(players.back(), FetchPostRequest{});
    }
    Execute("close-period power");
    std::string rewarded;
    for (const RawSocket& player : players) rewarded += Ask<FetchPostResponse>(player, FetchPostRequest{}).Posts.back().Title == "Rank" ? "1" : "0";
    // The step ends at rank 1, yet two are paid, because both have that rank.
    EXPECT_EQ(rewarded, "110");
}

TEST_F(FeaturesTest, APeriodIsPaidOnceHoweverLongAgoItEnded) {
    // Counts the unopened posts without the daily ones and the welcome, which leaves the rewards
    // for periods.
    const auto getPaid = [](const RawSocket& client) {
        Ids ids = GetNewMails(client);
        std::erase_if(ids, [](const std::string& id) { return id.starts_with("daily") || id == "p1"; });
        return ids.size();
    };
    const RawSocket client = ConnectAsNamed('0');
    EXPECT_EQ(getPaid(client), 0u);
    Send(client, SendLeaderboardScoreRequest{{{0, 900}, {0, 50}}});
    // 345 is beyond the goal of 300 but far from the other goal, so just one goal is paid.
    AddProgress(client, 1, 0, 345);
    // Five weeks later. The weekly period in which he played is paid once, not once for each week
    // that has passed.
    TimeUtils::SetTestDay(35);
    EXPECT_EQ(getPaid(client), 2u) << "for the board, and for the goal that was reached";
    EXPECT_EQ(getPaid(client), 2u);
    TimeUtils::SetTestDay(42);
    EXPECT_EQ(getPaid(client), 2u) << "he took no part";
    Send(client, SendLeaderboardScoreRequest{{{0, 900}, {0, 50}}});
    // He has just played in the period of day 42. Going back to day 35 and forward again must
    // neither end that period nor pay an earlier one again.
    TimeUtils::SetTestDay(35);
    EXPECT_EQ(getPaid(client), 2u) << "the clock was only put back";
    TimeUtils::SetTestDay(42);
    EXPECT_EQ(getPaid(client), 2u);
}

TEST_F(FeaturesTest, WhatAllReachTogether) {
    const RawSocket client = ConnectAs('0');
    AddProgress(client, 1, 1, 12000);
    AddProgress(client, 1, 0, 345);
    // No reward in the rules has the id 2, so it is absent from the answer.
    AddProgress(client, 2, 0, 5);
    AddProgress(ConnectAs('1'), 1, 0, 345);
    client.Send("00 5B 00 00 00 00");
    // The answer has one entry, for id 1. Its 39 30 is 0x3039 with the low byte first, or 12345,
    // which is 12000 + 345: the 345 that was sent twice is in it once.
    EXPECT_EQ(client.Receive(20), "00 5C 00 00 00 0E 01 01 01 00 00 00 39 30 00 00 00 00 00 00");
}

TEST_F(FeaturesTest, Chatting) {
    const auto join = [](const RawSocket& client) { return Ask<ConnectChatResponse>(client, ConnectChatRequest{}); };
    // Takes the next broadcast and compares nickname, message and rank; a rank of -1 means that
    // the player is on no board.
    const auto expectLine = [](const RawSocket& client, const std::string& line) {
        const Chat chat = Receive<BroadcastChatResponse>(client).Chats.at(0);
        EXPECT_EQ(fmt::format("{} {} {}", chat.Nickname, chat.Message, chat.Rank), line);
    };
    const RawSocket first = ConnectAsNamed('0');
    {
        const RawSocket second = ConnectAsNamed('1');
        EXPECT_EQ(join(first).RoomId, 1);
        EXPECT_EQ(join(first).Result, EChatConnectResult::AlreadyConnected);
        EXPECT_EQ(join(second).RoomId, 1);
        // The first room is full with its two players, so the third is put into room 2.
        EXPECT_EQ(join(ConnectAs('2')).RoomId, 2);

        Send(first, SendLeaderboardScoreRequest{{{0, 900}, {0, 50}}});
        Send(first, SendChatRequest{"가나다라마바"});
        // Six characters are cut to five. Characters are counted, not bytes, of which each of
        // these takes three in UTF-8. The sender gets his message back as well.
        for (const RawSocket* client : {&first, &second}) expectLine(*client, "0 가나다라마 1");
        Send(second, SendChatRequest{"1234\U0001F480"});
        // The emoji is left out as a whole, so no half of it reaches the others, and the four
        // digits stay.
        for (const RawSocket* client : {&first, &second}) expectLine(*client, "1 1234 -1");
    }
    // Who has joined stays, also when the server begins anew.
    engine.RunFor(0.1);
    ServerSwitches switches;
    switches.hasChatBot = true;
    Restart(switches);
    const RawSocket again = ConnectAs('0');
    const RawSocket other = ConnectAs('1');
    Send(again, SendChatRequest{"c"});
    // Neither of them has joined since the restart, yet the message arrives, so the server has
    // kept who is in which room.
    expectLine(other, "0 c 1");
    engine.RunFor(1.1);
    expectLine(other, "Gravedigger ... -1");
    // Joining again returns the history too. Four messages were written and three are kept, so the
    // first one has fallen out; "1234" dates from before the restart.
    const std::vector<Chat> histroy = join(other).ChatHistroy;
    ASSERT_EQ(histroy.size(), 3u);
    EXPECT_EQ(histroy[0].Message + histroy[1].Message + histroy[2].Message, "1234c...");
}

TEST_F(FeaturesTest, NobodyFillsTheRoom) {
    // All of one address, which has said enough when the last one comes.
    for (const char player : std::string("0123456789a")) {
        // Ten players with five messages each make 50 for the address, and nothing is left for the
        // eleventh.
        const int heard = player == 'a' ? 0 : 5;
        const RawSocket client = ConnectAsNamed(player);
        Ask<ConnectChatResponse>(client, ConnectChatRequest{});
        // Sends far more than the five that are passed on, without waiting for any answer in
        // between.
        for (int i = 0; i < 20; ++i) Send(client, SendChatRequest{std::to_string(i)});
        for (int i = 0; i < heard; ++i) EXPECT_EQ(Receive<BroadcastChatResponse>(client).Chats.at(0).Message, std::to_string(i));
        // Answers come in order: no other line was passed on.
        EXPECT_EQ(Ask<ConnectChatResponse>(client, ConnectChatRequest{}).Result, EChatConnectResult::AlreadyConnected);
    }
}

TEST_F(FeaturesTest, AllGuestsOfAnAddressSayNoMoreThanOne) {
    // The second guest connects anew but is heard no more: guests of one address share what a
    // single one may say.
    for (const int heard : {5, 0}) {
        const RawSocket guest = ConnectAsGuest();
        Ask<SetNicknameResponse>(guest, SetNicknameRequest{"guest"});
        Ask<ConnectChatResponse>(guest, ConnectChatRequest{});
        for (int i = 0; i < 10; ++i) Send(guest, SendChatRequest{std::to_string(i)});
        for (int i = 0; i < heard; ++i) Receive<BroadcastChatResponse>(guest);
        EXPECT_EQ(Ask<ConnectChatResponse>(guest, ConnectChatRequest{}).Result, EChatConnectResult::AlreadyConnected);
    }
}

TEST_F(FeaturesTest, LogsHaveOneLineEach) {
    // The second entry is empty and still gets a line. The line break within the message becomes a
    // blank, otherwise one entry could pass for two.
    Ask<SendLogResponse>(ConnectAs('0'), SendLogRequest{{{ELogId::UseCoupon, "now", "a\nb"}, {}}});
    const std::string text = Files::Read(GetFolder() / "players.log");
    EXPECT_EQ(std::ranges::count(text, '\n'), 2);
    EXPECT_NE(text.find(std::string(32, '0') + " MonitoredLog :: Id: UseCoupon // Timestamp: now // Message: a b\n"), std::string::npos);
}

TEST_F(FeaturesTest, Commands) {
    const RawSocket client = ConnectAsNamed('0');
    SaveState(client);
    EXPECT_NE(Execute("dump " + std::string(32, '0')).find("\"deathTree\""), std::string::npos);
    EXPECT_EQ(Execute("kick 1"), "failed: nobody is called \"1\"");
    EXPECT_NE(Execute("mail 0 7").find("commands are"), std::string::npos);
    // Each of these is well formed but can't be carried out: a negative amount, an item that the
    // rules lack, an unknown key, a board with nothing to close and a player who isn't banned.
    for (const char* empty : {"mail 0 7 -5", "mail 0 8 5", "forget-key nope", "close-period other", "unban 0"}) EXPECT_NE(Execute(empty).find("failed"), std::string::npos) << empty;
    // Whatever ends the server right after its answer.
    const TemporaryFolder left;
    std::promise<std::string> answer;
    // Copies the data folder at the very moment of the answer. The mail must be found in that
    // copy, so it has to be stored before "sent" is said.
    server->GetServer().Execute("mail 0 7 5", [&](const std::string& text) {
        std::filesystem::copy(GetFolder(), left.GetPath(), std::filesystem::copy_options::recursive);
        answer.set_value(text);
    });
    EXPECT_EQ(answer.get_future().get(), "sent");
    int64_t mails = 0;
    Database(left.GetPath() / "server.db").Run("SELECT COUNT(*) FROM mails WHERE id LIKE 'mail%'", {}, [&](const Database::Row& row) { mails = row.GetInt(0); });
    // Only mails sent by command have an id that begins with "mail"; the welcome and the daily one
    // aren't counted.
    EXPECT_EQ(mails, 1);
    EXPECT_EQ(Execute("ban 0"), "banned");
    EXPECT_TRUE(client.IsEnded());
    // As a guest he would be back at once.
    for (const std::string& welcome : {GetWelcome('0'), std::string(guestWelcome)}) {
        const RawSocket banned = Connect();
        banned.Send(welcome);
        // The refusal comes in place of a welcome, for the account as well as for a guest from the
        // same address.
        EXPECT_EQ(banned.Receive(8), "00 03 00 00 00 02 04 00");
    }
    EXPECT_EQ(Execute("unban 0"), "unbanned");
    ConnectAs('0');
}

TEST_F(FeaturesTest, BadRequestsHarmNobody) {
    // A fixed seed, so that a failure comes back with the same requests on the next run.
    std::mt19937 random(3);
    // Gives a number from 0 to count - 1. The loop below counts down to 0 inclusive, so each
    // connection sends one to five requests.
    const auto any = [&](int count) { return std::uniform_int_distribution(0, count - 1)(random); };
    for (int i = 0; i < 300; ++i) {
        const RawSocket client = ConnectAs('1');
        for (int requests = any(5); requests >= 0; --requests) {
            // An id from 0 to 94, whether or not a request with that id exists, followed by up to
            // 39 bytes that needn't fit it.
            Packet packet(static_cast<int16_t>(any(95)));
            // Mostly small numbers: they get further than others.
            for (int bytes = any(40); bytes > 0; --bytes) packet.Write(static_cast<uint8_t>(any(4) ? any(3) : any(256)));
            client.Send(fmt::format("{:02X}", fmt::join(Protocol::ToFrame(packet), " ")));
        }
    }
    const RawSocket client = ConnectAsNamed('0');
    // Another player is still served as usual and finds the welcome and the daily post.
    EXPECT_EQ(GetNewMails(client).size(), 2u);
}
