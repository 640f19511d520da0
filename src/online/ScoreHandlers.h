#pragma once

#include "records/protocol/RankMessages.h"
#include "records/protocol/RankSettingsRecords.h"

#include <memory>

class StageProgress;
class UserClient;

/// Says how many points the player has on one board.
class ILeaderboardScoreHandler {
public:
    virtual ~ILeaderboardScoreHandler() = default;

    virtual ShortScore GetScoreShort(UserClient& user) const = 0;
    /// The stage in which they are made, where that is a single one.
    virtual StageProgress* FindStage(UserClient&) const { return nullptr; }
};

/// The levels of hero and tree together.
class LeaderboardLevelScoreHandler final : public ILeaderboardScoreHandler {
public:
    ShortScore GetScoreShort(UserClient& user) const override;
};

/// The power of hero and tree together.
class LeaderboardPowerScoreHandler final : public ILeaderboardScoreHandler {
public:
    ShortScore GetScoreShort(UserClient& user) const override;
};

class LeaderboardStageScoreHandler final : public ILeaderboardScoreHandler {
public:
    ShortScore GetScoreShort(UserClient& user) const override;
};

/// The best record of one stage. Without that stage, or without such a record, there are no points.
class LeaderboardRecordScoreHandler final : public ILeaderboardScoreHandler {
public:
    LeaderboardRecordScoreHandler(uint32_t stageId, EStageRecordType type) : _stageId(stageId), _type(type) {}

    ShortScore GetScoreShort(UserClient& user) const override;
    StageProgress* FindStage(UserClient& user) const override;

private:
    uint32_t _stageId;
    EStageRecordType _type;
};

/// As the settings say what the board counts; none where that is nothing.
std::unique_ptr<ILeaderboardScoreHandler> MakeLeaderboardScoreHandler(const LeaderboardData& board);
