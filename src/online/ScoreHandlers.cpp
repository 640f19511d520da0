/*
 * Turns the player's state into the points for a leaderboard. MakeLeaderboardScoreHandler picks a
 * handler by what the board counts; the handler then reads its number from the UserClient at each
 * call and passes it through ToShortScore. Handlers keep nothing of the player, so a score is as
 * fresh as the state behind it.
 */
#include "online/ScoreHandlers.h"

#include "engine/core/Math.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "records/values/ObscuredFlexibleNumber.h"
#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"

static ShortScore ToShortScore(const ObscuredFlexibleNumber& number) { return {number.highestIndex, number.ToHighestValueShortly()}; }
static ShortScore ToShortScore(int64_t number) { return ToShortScore(ObscuredFlexibleNumber(number)); }

ShortScore LeaderboardLevelScoreHandler::GetScoreShort(UserClient& user) const {
    // Widened before the addition, so that the sum is taken in 64 bits: two steps of 2,000,000,000
    // give 4,000,000,000, which 32 bits with a sign can't hold.
    return ToShortScore(int64_t{user.GetHero().GetLevelSystem().GetStep()} + user.Get<DeathTree>().GetLevelSystem().GetStep());
}

ShortScore LeaderboardPowerScoreHandler::GetScoreShort(UserClient& user) const {
    // Two huge powers stop at the limit here, where a plain sum could overflow.
    return ToShortScore(SaturatingAdd(user.GetUserStats().GetHeroPower(), user.GetUserStats().GetDeathTreePower()));
}

ShortScore LeaderboardStageScoreHandler::GetScoreShort(UserClient& user) const { return ToShortScore(int64_t{user.GetUserStats().GetHighestStageStep()}); }

StageProgress* LeaderboardRecordScoreHandler::FindStage(UserClient& user) const { return user.GetStageProgresses().GetStageProgress(_stageId); }

ShortScore LeaderboardRecordScoreHandler::GetScoreShort(UserClient& user) const {
    StageProgress* stage = FindStage(user);
    // On a machine that slept into a new week the record is still there, and would win that one, too.
    if (stage) stage->Refresh();
    // A missing stage and a missing record both become -1, so the next line has one test for both
    // and touches the stage only when there is one.
    const int32_t record = stage ? stage->FindStageRecord(_type) : -1;
    return record < 0 ? ShortScore() : ToShortScore(stage->GetStageRecords()[static_cast<size_t>(record)].HighestRecord);
}

std::unique_ptr<ILeaderboardScoreHandler> MakeLeaderboardScoreHandler(const LeaderboardData& board) {
    switch (board.score) {
    case ELeaderboardScore::Level: return std::make_unique<LeaderboardLevelScoreHandler>();
    case ELeaderboardScore::Power: return std::make_unique<LeaderboardPowerScoreHandler>();
    case ELeaderboardScore::Step: return std::make_unique<LeaderboardStageScoreHandler>();
    case ELeaderboardScore::StageRecord: return std::make_unique<LeaderboardRecordScoreHandler>(board.stageId, board.stageRecord);
    case ELeaderboardScore::None: break;
    }
    // Reached for None, and for a number that is no enumerator; callers must expect null.
    return nullptr;
}
