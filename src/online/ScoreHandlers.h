#pragma once

#include "records/protocol/RankMessages.h"

class StageProgress;
class UserClient;
enum class EStageRecordType;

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
class LeaderboardRecordScoreHandler : public ILeaderboardScoreHandler {
public:
    ShortScore GetScoreShort(UserClient& user) const override;
    StageProgress* FindStage(UserClient& user) const override;

protected:
    LeaderboardRecordScoreHandler(uint32_t stageId, EStageRecordType type) : _stageId(stageId), _type(type) {}

private:
    uint32_t _stageId;
    EStageRecordType _type;
};

/// Most damage dealt.
class LeaderboardDpsScoreHandler final : public LeaderboardRecordScoreHandler {
public:
    LeaderboardDpsScoreHandler();
};

/// Most damage borne.
class LeaderboardReverseDpsScoreHandler final : public LeaderboardRecordScoreHandler {
public:
    LeaderboardReverseDpsScoreHandler();
};

/// The farthest step of the Night of Luck.
class LeaderboardLuckyScoreHandler final : public LeaderboardRecordScoreHandler {
public:
    LeaderboardLuckyScoreHandler();
};
