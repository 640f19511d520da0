#pragma once

#include "records/protocol/RankMessages.h"
#include "records/values/ObscuredFlexibleNumber.h"

class UserClient;

class ILeaderboardScoreHandler {
public:
    virtual ~ILeaderboardScoreHandler() = default;
    virtual ShortScore GetScoreShort(UserClient& user) const = 0;
};

ShortScore ToShortScore(const FlexibleNumber& number);

#define SCORE_HANDLER(Name) class Name final : public ILeaderboardScoreHandler { public: ShortScore GetScoreShort(UserClient& user) const override; }
SCORE_HANDLER(LeaderboardLevelScoreHandler);
SCORE_HANDLER(LeaderboardPowerScoreHandler);
SCORE_HANDLER(LeaderboardStageScoreHandler);
SCORE_HANDLER(LeaderboardDpsScoreHandler);
SCORE_HANDLER(LeaderboardReverseDpsScoreHandler);
SCORE_HANDLER(LeaderboardLuckyScoreHandler);
