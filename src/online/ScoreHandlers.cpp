#include "online/ScoreHandlers.h"

#include "game/VT_UserClient.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "stages/progress/StageProgresses.h"

ShortScore ToShortScore(const FlexibleNumber& number) { return {number.highestIndex, number.GetShortNotationValues()}; }
static ShortScore ToShortScore(int64_t value) { return ToShortScore(static_cast<const FlexibleNumber&>(ObscuredFlexibleNumber(value))); }

static ShortScore GetRecord(UserClient& user, uint32_t stageId, EStageRecordType type) {
    StageProgress* progress = user.GetStageProgresses().GetStageProgress(stageId);
    if (progress) progress->Refresh();
    const int32_t record = progress ? progress->FindStageRecord(type) : -1;
    return record < 0 ? ShortScore{} : ToShortScore(progress->GetStageRecords()[size_t(record)].HighestRecord.ToFlexibleNumber());
}

ShortScore LeaderboardLevelScoreHandler::GetScoreShort(UserClient& user) const {
    return ToShortScore(int64_t(user.GetHero().GetLevelSystem().GetStep()) + user.Get<DeathTree>().GetLevelSystem().GetStep());
}
ShortScore LeaderboardPowerScoreHandler::GetScoreShort(UserClient& user) const {
    return ToShortScore(user.GetUserStats().GetHeroPower() + user.GetUserStats().GetDeathTreePower());
}
ShortScore LeaderboardStageScoreHandler::GetScoreShort(UserClient& user) const { return ToShortScore(int64_t(user.GetUserStats().GetHighestStageStep())); }
ShortScore LeaderboardDpsScoreHandler::GetScoreShort(UserClient& user) const { return GetRecord(user, 0x530e2e55, EStageRecordType::Damage); }
ShortScore LeaderboardReverseDpsScoreHandler::GetScoreShort(UserClient& user) const { return GetRecord(user, 0x3d385457, EStageRecordType::DamageTaken); }
ShortScore LeaderboardLuckyScoreHandler::GetScoreShort(UserClient& user) const { return GetRecord(user, 0x3c3cae86, EStageRecordType::Step); }
