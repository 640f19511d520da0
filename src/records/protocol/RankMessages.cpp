/*
 * Visits the rank messages that need more than a plain list of fields. Boards go without a count,
 * so ReadPacket lets Fields read the head and then gathers boards itself until the packet is used
 * up. Big numbers travel as a ShortScore through VisitShortly, and progresses stand behind a count
 * of one byte.
 */
#include "records/protocol/RankMessages.h"

#include "records/values/PacketFields.h"

void FetchLeaderboardResponse::Fields(FieldVisitor& fields) {
    fields("Success", Success);
    if (!Success) return;
    fields("LastFetchTime", LastFetchTime);
    for (Entries& board : Boards) {
        // A board of 120 entries gets 180 empty ones; one of 320 loses its last 20.
        board.resize(MaxEntry);
        for (Models::LeaderboardEntry& entry : board) fields("entry", entry);
    }
}

void ReadPacket(Packet& packet, FetchLeaderboardResponse& response) {
    PacketFieldReader reader(packet);
    // With no boards left, Fields reads just Success and LastFetchTime here.
    response.Boards.clear();
    response.Fields(reader);
    while (response.Success && packet.GetBytesLeft() > 0) {
        FetchLeaderboardResponse::Entries& board = response.Boards.emplace_back();
        for (size_t i = 0; i < FetchLeaderboardResponse::MaxEntry; ++i) reader("entry", board.emplace_back());
    }
}

static void VisitShortly(FieldVisitor& fields, FlexibleNumber& number) {
    ShortScore score{number.highestIndex, number.GetShortNotationValues()};
    score.Fields(fields);
    if (fields.IsReading()) number.SetShortNotationValues(score.highestIndex, score.score);
}

void RankRewardProgress::Fields(FieldVisitor& fields) {
    fields("Id", Id);
    VisitShortly(fields, Progress);
}

void FetchRankRewardProgressResponse::Fields(FieldVisitor& fields) {
    if (Progresses.size() > UINT8_MAX) throw std::length_error("FetchRankRewardProgressResponse :: too many of them");
    auto count = static_cast<uint8_t>(Progresses.size());
    fields("Count", count);
    // Sets the size first, so that the loop below reads count elements.
    if (fields.IsReading()) Progresses.assign(count, {});
    for (RankRewardProgress& progress : Progresses) fields("Progress", progress);
}

void AddRankRewardProgressRequest::Fields(FieldVisitor& fields) {
    fields("Id", Id);
    VisitShortly(fields, HighestProgress);
}
