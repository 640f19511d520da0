#pragma once

#include "records/protocol/GiftRecords.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StageRecordType.h"

/// Which boards there are and what they bring, as authors write it. Client and server read the same file.

enum class ELeaderboardType { None, Ranking, Record, Overall };
enum class ERewardInterval { None, Daily, Weekly, Monthly };
/// What gives a player his points: the levels or the power of hero and tree together, his highest step, or the best record
/// of one stage.
enum class ELeaderboardScore { None, Level, Power, Step, StageRecord };

struct RecordRewardStep {
    /// The last rank that gets this.
    int32_t endRank = 0;
    std::vector<SerializableReward> rewards;

    void Fields(FieldVisitor& fields) { fields("endRank", endRank)("rewards", rewards); }
};

struct LeaderboardRecordRewardData {
    ERewardInterval rewardInterval = ERewardInterval::None;
    /// The board begins anew after each reward.
    bool resetOnRewardProvide = false;
    /// The mail in which the rewards come.
    SerializablePost rewardPost;
    std::vector<RecordRewardStep> rewardSteps;

    void Fields(FieldVisitor& fields) {
        fields("rewardInterval", rewardInterval)("resetOnRewardProvide", resetOnRewardProvide)("rewardPost", rewardPost)("rewardSteps", rewardSteps);
    }
};

struct LeaderboardData {
    uint32_t id = 0;
    /// By which code finds it.
    std::string name;
    std::string nameKr;
    ELeaderboardType type = ELeaderboardType::None;
    /// None: the players send nothing for it.
    ELeaderboardScore score = ELeaderboardScore::None;
    /// Of a StageRecord.
    uint32_t stageId = 0;
    EStageRecordType stageRecord = EStageRecordType::None;
    /// Boards of earlier periods are kept too, so many of them.
    bool hasHistory = false;
    int32_t maxHistory = 0;
    std::string dbCollectionPath;
    LeaderboardRecordRewardData recordReward;

    int32_t GetHistoryCount() const { return hasHistory ? maxHistory : 0; }
    void Fields(FieldVisitor& fields) {
        fields("id", id)("name", name)("nameKr", nameKr)("type", type);
        fields("score", score)("stageId", stageId)("stageRecord", stageRecord)("hasHistory", hasHistory)("maxHistory", maxHistory);
        fields("dbCollectionPath", dbCollectionPath)("recordReward", recordReward);
    }
};

struct RankReward {
    FlexibleNumber goal;
    std::vector<SerializableReward> rewards;
    SerializablePost rewardPost;

    void Fields(FieldVisitor& fields) { fields("goal", goal)("rewards", rewards)("rewardPost", rewardPost); }
};

/// Goals that all players reach together.
struct RankRewardProcessorData {
    /// 0 to 255.
    uint32_t id = 0;
    std::string className;
    std::string leaderboardName;
    ERewardInterval rewardInterval = ERewardInterval::None;
    int32_t progressUpdateIntervalMs = 0;
    uint32_t stageId = 0;
    std::vector<RankReward> rewards;

    void Fields(FieldVisitor& fields) {
        fields("id", id)("className", className)("leaderboardName", leaderboardName)("rewardInterval", rewardInterval);
        fields("progressUpdateIntervalMs", progressUpdateIntervalMs)("stageId", stageId)("rewards", rewards);
    }
};
