/*
 * Gives each leaderboard its score handler, registered under the board's name. A board for which
 * no handler is made is passed over.
 */
#include "online/VT_RankServiceInitializer.h"

#include "online/RankServiceClient.h"
#include "online/ScoreHandlers.h"

void VT_RankServiceInitializer::Initialize() const {
    RankServiceClient& ranks = RankServiceClient::GetInstance();
    for (const Leaderboard& board : ranks.GetLeaderboards().GetLeaderboardAll()) {
        if (auto scoreHandler = MakeLeaderboardScoreHandler(board.GetData())) ranks.RegisterLeaderboardScoreHandler(board.GetName(), std::move(scoreHandler));
    }
}
