#include "online/VT_RankServiceInitializer.h"

#include "online/RankServiceClient.h"
#include "online/ScoreHandlers.h"

void VT_RankServiceInitializer::Initialize() const {
    RankServiceClient& ranks = RankServiceClient::GetInstance();
    ranks.RegisterLeaderboardScoreHandler("level", std::make_unique<LeaderboardLevelScoreHandler>());
    ranks.RegisterLeaderboardScoreHandler("power", std::make_unique<LeaderboardPowerScoreHandler>());
    ranks.RegisterLeaderboardScoreHandler("stage", std::make_unique<LeaderboardStageScoreHandler>());
    ranks.RegisterLeaderboardScoreHandler("dps", std::make_unique<LeaderboardDpsScoreHandler>());
    ranks.RegisterLeaderboardScoreHandler("reverseDps", std::make_unique<LeaderboardReverseDpsScoreHandler>());
    ranks.RegisterLeaderboardScoreHandler("lucky", std::make_unique<LeaderboardLuckyScoreHandler>());
}
