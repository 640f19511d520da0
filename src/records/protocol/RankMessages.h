#pragma once

#include "records/protocol/PacketIds.h"
#include "records/protocol/RankRecords.h"
#include "records/state/ShortGameState.h"
#include "records/values/FlexibleNumber.h"

class Packet;

struct FetchLeaderboardRequest {
    static constexpr int16_t PacketId = PacketIds::FetchLeaderboardRequest;

    void Fields(FieldVisitor&) {}
};

/// All boards, in the order of the settings, each followed by those of its earlier periods. The packet doesn't say how
/// many there are.
struct FetchLeaderboardResponse {
    static constexpr int16_t PacketId = PacketIds::FetchLeaderboardResponse;
    static constexpr size_t MaxEntry = 300;
    /// Exactly MaxEntry, the best first. What is missing is empty.
    using Entries = std::vector<Models::LeaderboardEntry>;

    bool Success = false;
    std::string LastFetchTime;
    std::vector<Entries> Boards;

    void Fields(FieldVisitor& fields);
};
/// Up to the packet's end.
void ReadPacket(Packet& packet, FetchLeaderboardResponse& response);

/// A big number as boards keep it.
struct ShortScore {
    int32_t highestIndex = 0;
    int64_t score = 0;

    auto operator<=>(const ShortScore&) const = default;
    void Fields(FieldVisitor& fields) { fields("highestIndex", highestIndex)("score", score); }
};

/// One for each board, in their order. It has no answer.
struct SendLeaderboardScoreRequest {
    static constexpr int16_t PacketId = PacketIds::SendLeaderboardScoreRequest;

    std::vector<ShortScore> Scores;

    void Fields(FieldVisitor& fields) { fields("Scores", Scores); }
};

struct FetchUserStatusRequest {
    static constexpr int16_t PacketId = PacketIds::FetchUserStatusRequest;

    std::string Nickname;

    void Fields(FieldVisitor& fields) { fields("Nickname", Nickname); }
};

struct FetchUserStatusResponse {
    static constexpr int16_t PacketId = PacketIds::FetchUserStatusResponse;

    bool Success = false;
    VT_ShortGameState UserStatus;

    void Fields(FieldVisitor& fields) {
        fields("Success", Success);
        if (Success) fields("UserStatus", UserStatus);
    }
};

struct FetchRankerRequest {
    static constexpr int16_t PacketId = PacketIds::FetchRankerRequest;

    void Fields(FieldVisitor&) {}
};

struct FetchRankerResponse {
    static constexpr int16_t PacketId = PacketIds::FetchRankerResponse;

    bool Success = false;
    Models::Rankers Rankers;

    void Fields(FieldVisitor& fields) {
        fields("Success", Success);
        if (Success) fields("Rankers", Rankers);
    }
};

struct FetchRankRewardProgressRequest {
    static constexpr int16_t PacketId = PacketIds::FetchRankRewardProgressRequest;

    void Fields(FieldVisitor&) {}
};

struct RankRewardProgress {
    uint8_t Id = 0;
    FlexibleNumber Progress;

    void Fields(FieldVisitor& fields);
};

struct FetchRankRewardProgressResponse {
    static constexpr int16_t PacketId = PacketIds::FetchRankRewardProgressResponse;

    /// At most 255; their count takes one byte.
    std::vector<RankRewardProgress> Progresses;

    void Fields(FieldVisitor& fields);
};

struct AddRankRewardProgressRequest {
    static constexpr int16_t PacketId = PacketIds::AddRankRewardProgressRequest;

    uint32_t Id = 0;
    FlexibleNumber HighestProgress;

    void Fields(FieldVisitor& fields);
};

struct AddRankRewardProgressResponse {
    static constexpr int16_t PacketId = PacketIds::AddRankRewardProgressResponse;

    void Fields(FieldVisitor&) {}
};
