/*
 * Numbers the messages and works out from a request's number which response it brings. The
 * response normally has the number right after its request, and GetResponse builds on that, so a
 * new pair should be numbered the same way or get a case of its own there.
 */
#pragma once

#include <cstdint>

/// What a message is, and which way it goes: requests are sent by the client, responses by the server.
struct PacketIds {
    static constexpr int16_t WelcomeResponse = 1;
    static constexpr int16_t WelcomeReceivedRequest = 2;
    static constexpr int16_t WelcomeReceivedResponse = 3;
    static constexpr int16_t HeartBeatRequest = 4;
    static constexpr int16_t SetNicknameRequest = 11;
    static constexpr int16_t SetNicknameResponse = 12;
    static constexpr int16_t FetchLeaderboardRequest = 21;
    static constexpr int16_t FetchLeaderboardResponse = 22;
    // Brings no response: the next number is already another request.
    static constexpr int16_t SendLeaderboardScoreRequest = 23;
    static constexpr int16_t FetchUserStatusRequest = 24;
    static constexpr int16_t FetchUserStatusResponse = 25;
    static constexpr int16_t FetchRankerRequest = 26;
    static constexpr int16_t FetchRankerResponse = 27;
    static constexpr int16_t ConnectChatRequest = 31;
    static constexpr int16_t ConnectChatResponse = 32;
    static constexpr int16_t SendChatRequest = 33;
    static constexpr int16_t BroadcastChatResponse = 34;
    static constexpr int16_t RefreshChatRequest = 35;
    static constexpr int16_t RefreshChatResponse = 36;
    static constexpr int16_t FetchPostRequest = 41;
    static constexpr int16_t FetchPostResponse = 42;
    static constexpr int16_t OpenPostRequest = 43;
    static constexpr int16_t OpenPostResponse = 44;
    static constexpr int16_t DeletePostRequest = 45;
    static constexpr int16_t DeletePostResponse = 46;
    static constexpr int16_t UseCouponRequest = 51;
    static constexpr int16_t UseCouponResponse = 52;
    static constexpr int16_t CloudSaveGameStateRequest = 71;
    static constexpr int16_t CloudSaveGameStateResponse = 72;
    // The next number belongs to a load request, so the answer is 78 and GetResponse has to name
    // it.
    static constexpr int16_t CloudSaveReplicaRequest = 73;
    static constexpr int16_t CloudLoadGameStateRequest = 74;
    static constexpr int16_t CloudLoadGameStateResponse = 75;
    static constexpr int16_t CloudLoadOldGameStateRequest = 76;
    static constexpr int16_t CloudLoadOldGameStateResponse = 77;
    static constexpr int16_t CloudSaveReplicaResponse = 78;
    static constexpr int16_t SendLogRequest = 81;
    static constexpr int16_t SendLogResponse = 82;
    static constexpr int16_t FetchRankRewardProgressRequest = 91;
    static constexpr int16_t FetchRankRewardProgressResponse = 92;
    static constexpr int16_t AddRankRewardProgressRequest = 93;
    static constexpr int16_t AddRankRewardProgressResponse = 94;

    /// The response that a request brings; 0 for the few that bring none.
    static constexpr int16_t GetResponse(int16_t request) {
        switch (request) {
            case HeartBeatRequest:
            case SendLeaderboardScoreRequest:
            // Here the next number is a response, but it is the broadcast to the room and no
            // answer to this request, so it mustn't be derived.
            case SendChatRequest: return 0;
            case CloudSaveReplicaRequest: return CloudSaveReplicaResponse;
            // The neighbour rule: 11 gives 12, and 76 gives 77. The sum is an int, hence the cast
            // back. It holds for requests only; 12, itself a response, would give 13, which is no
            // message.
            default: return static_cast<int16_t>(request + 1);
        }
    }
};
