/*
 * Follows a nickname from the player's choice to the server's answer. The first test covers the
 * question before the game starts, the second the checks that the client makes without a
 * connection, and the third the exchange of packets. For the last one a raw socket takes the
 * server's place, so that the test decides which bytes come back and when. The results reported by
 * the event are collected in the fixture and compared with what the callers get.
 */
#include "tests/net/NetTest.h"
#include "tests/support/RawSocket.h"
#include "ui/popups/UIPopup.h"

class NicknameTest : public NetTest {
protected:
    std::optional<SetNicknameResponse> SetNickname(const std::string& nickname) { return Finish(GetAuthService().SetNicknameAsync(nickname)); }

    std::vector<ESetNicknameResult> results;
    // Stands after results on purpose: the list exists before the first event can arrive, and the
    // subscription is destroyed before the list.
    Subscription onResult = AuthServiceClient::OnNicknameSetResponseEvent->Add([this](ESetNicknameResult result) { results.push_back(result); });
};

TEST_F(NicknameTest, ThePlayerChoosesOneBeforeTheGameRuns) {
    int runs = 0;
    GetAuthService().HandleNickname(user, [&] { ++runs; });
    EXPECT_EQ(runs, 1) << "without a connection nobody is asked";

    SignInAndConnect();
    // Now that there is a connection and no nickname yet, a popup opens and the callback is held
    // back, so runs stays at 1.
    GetAuthService().HandleNickname(user, [&] { ++runs; });
    ASSERT_EQ(ui.popups.size(), 1u);
    EXPECT_EQ(runs, 1);
    EXPECT_EQ(SetNickname("가나").value().Result, ESetNicknameResult::Success);
    // The test plays the popup's part and reports it as closed, which lets the waiting callback
    // run. By the next call the user has a nickname, and the callback runs at once.
    ui.popups[0].args->OnClosed(Scene::Get().MakeObject("popup").AddComponent<UIPopup>());
    EXPECT_EQ(runs, 2);
    GetAuthService().HandleNickname(user, [&] { ++runs; });
    EXPECT_EQ(runs, 3);
    EXPECT_EQ(results, std::vector{ESetNicknameResult::Success});
}

TEST_F(NicknameTest, WhatTheClientRefusesItself) {
    // No result means that the client found nothing wrong and only lacked a connection. Length is
    // checked before the pattern, so "!" counts as too short. One emoji has the two units that the
    // minimum asks for and fails only at the pattern, while four and an "A" make nine, one more
    // than the maximum of eight.
    const struct {
        const char* nickname;
        std::optional<ESetNicknameResult> result;
    } cases[] = {
        {"", ESetNicknameResult::MinLenUnvalid},
        {"가", ESetNicknameResult::MinLenUnvalid},
        {"!", ESetNicknameResult::MinLenUnvalid},
        {"ABCDEFGHI", ESetNicknameResult::MaxLenUnvalid},
        {"A B", ESetNicknameResult::RegExpUnmatched},
        // Two units of UTF-16 each.
        {"😀", ESetNicknameResult::RegExpUnmatched},
        {"😀😀😀😀A", ESetNicknameResult::MaxLenUnvalid},
        // These would be asked for, were there a connection.
        {"AB", std::nullopt},
        {"가나다라마바사아", std::nullopt},
    };
    for (const auto& [nickname, result] : cases) {
        const std::optional<SetNicknameResponse> response = SetNickname(nickname);
        EXPECT_EQ(response ? std::optional(response->Result) : std::nullopt, result) << nickname;
    }
    EXPECT_EQ(AuthService::GetSetNicknameResultTextKey(ESetNicknameResult::AlreadyExist), "Auth_SetNicknameResult_AlreadyExist");
}

TEST_F(NicknameTest, TwoCallersShareOneRequest) {
    const RawSocket listener = RawSocket::Listen();
    NetworkManagerClient::SetServer({"127.0.0.1", listener.GetPort(), true});
    const Task<bool> connecting = GetNetwork().ConnectAsync();
    const RawSocket line = listener.Accept();
    Finish(connecting);

    auto first = GetAuthService().SetNicknameAsync("AB");
    // "!" would be refused as too short if it were checked. While the first request is under way,
    // the second caller simply gets its outcome, and only "AB" is sent.
    auto second = GetAuthService().SetNicknameAsync("!");
    EXPECT_EQ(line.Receive(10), "00 0B 00 00 00 04 02 00 41 42");
    // The server's spelling counts.
    line.Send("00 0C 00 00 00 05 01 02 00 61 62");
    EXPECT_EQ(Finish(first).value().Nickname, "ab");
    EXPECT_EQ(Finish(second).value().Nickname, "ab");
    EXPECT_EQ(user.GetAuth().GetNickname(), "ab");

    // No answer in time, which is no error for either of them; a late one still counts.
    first = GetAuthService().SetNicknameAsync("CD");
    second = GetAuthService().SetNicknameAsync("EF");
    // The limit is the 3000 ms of setNicknameTimeOutMs in the content of the fixture. Both callers
    // are released together.
    EXPECT_NEAR(RunUntil([&] { return !first.IsRunning() && !second.IsRunning(); }), 3.0, 0.1);
    EXPECT_EQ(first.GetResult(), std::nullopt);
    EXPECT_EQ(second.GetResult(), std::nullopt);
    EXPECT_EQ(line.Receive(10), "00 0B 00 00 00 04 02 00 43 44");
    line.Send("00 0C 00 00 00 05 01 02 00 43 44");
    RunUntil([&] { return user.GetAuth().GetNickname() == "CD"; });
    EXPECT_EQ(user.GetAuth().GetNickname(), "CD");

    // An answer that can't be read, and packets that nobody reads.
    first = GetAuthService().SetNicknameAsync("GH");
    line.Send("00 24 00 00 00 01 00 00 5E 00 00 00 00 00 0C 00 00 00 01 01");
    EXPECT_EQ(Finish(first), std::nullopt);
    // One entry for each answer, not for each caller: the shared "ab", the late "CD" and the
    // unreadable one. The timeout added none.
    EXPECT_EQ(results, (std::vector{ESetNicknameResult::Success, ESetNicknameResult::Success, ESetNicknameResult::None}));
    // What is left on the line is the request for "GH". Nothing comes after it, so "EF" was never
    // sent.
    EXPECT_FALSE(line.Receive(10).empty());
    EXPECT_FALSE(line.HasReceived());
}
