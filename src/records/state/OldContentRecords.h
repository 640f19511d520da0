/*
 * Describes the content part of an old state, as it is read before Migration.cpp turns it into the
 * current records. Lists here are plain vectors whose entries carry no id, so the position is all
 * that links a pass or booster to its settings. That is why the order must be kept until the ids
 * of MigrationIds are put to them. Records that haven't changed are taken from NewModels by the
 * using declarations, so a change to one of those alters the old form as well.
 */
#pragma once

#include "records/state/ContentRecords.h"

/// Passes, quests, boosters and the rewards that come with time, in the old form: each in the order of its settings.
namespace Models {

using NewModels::PassProgress;
using NewModels::PassRewardProgress;
using NewModels::QuestProgress;

// Entry i belongs to the i-th id in MigrationIds::passes.
struct PassProgresses {
    std::vector<PassProgress> passes;

    void Fields(FieldVisitor& fields) { fields("passes", passes); }
};

struct QuestProgresses {
    std::string lastRefreshTime;
    int32_t guideQuestId = 0;
    // The guide quest uses the same record as the daily quests but is kept apart, together with
    // its id.
    QuestProgress guideQuestProgress;
    std::vector<QuestProgress> quests;

    void Fields(FieldVisitor& fields) {
        fields("lastRefreshTime", lastRefreshTime)("guideQuestId", guideQuestId);
        fields("guideQuestProgress", guideQuestProgress)("quests", quests);
    }
};

// The current record has one more value, between isRunning and timer, which the migration sets to
// 0.
struct BoosterProgress {
    bool isUnlocked = false;
    bool isRunning = false;
    float timer = 0.0f;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("isRunning", isRunning)("timer", timer); }
};

struct BoosterProgresses {
    std::vector<BoosterProgress> boosters;

    void Fields(FieldVisitor& fields) { fields("boosters", boosters); }
};

struct DailyRewardProgresses {
    int32_t totalDailyReceivedDay = 0;
    int32_t lastDailyRewardReceivedDay = 0;
    std::string lastDailyRewardReceivedTime;
    std::string lastFixedDailyRewardReceivedTime;

    void Fields(FieldVisitor& fields) {
        fields("totalDailyReceivedDay", totalDailyReceivedDay)("lastDailyRewardReceivedDay", lastDailyRewardReceivedDay);
        fields("lastDailyRewardReceivedTime", lastDailyRewardReceivedTime);
        fields("lastFixedDailyRewardReceivedTime", lastFixedDailyRewardReceivedTime);
    }
};

struct OfflineRewardProgresses {
    // Read with the rest but not passed on by the migration.
    bool hasLastValidTraceData = false;
    bool hasRewardSimulationTime = false;
    std::string rewardSimulationTime;
    int32_t receivedCount = 0;
    std::string lastTracedTime;
    std::string lastReceivedTime;

    void Fields(FieldVisitor& fields) {
        fields("hasLastValidTraceData", hasLastValidTraceData)("hasRewardSimulationTime", hasRewardSimulationTime);
        fields("rewardSimulationTime", rewardSimulationTime)("receivedCount", receivedCount);
        fields("lastTracedTime", lastTracedTime)("lastReceivedTime", lastReceivedTime);
    }
};

// Has no fields, but gives "rouletteProgresses" a record to visit, so that the name keeps its
// place in the old form.
struct RouletteProgresses {
    void Fields(FieldVisitor&) {}
};

// Kept so that old states can be read in full; the migration doesn't take it over.
struct BonusRewardProgresses {
    int32_t receivedCount = 0;
    std::string lastReceivedTime;

    void Fields(FieldVisitor& fields) { fields("receivedCount", receivedCount)("lastReceivedTime", lastReceivedTime); }
};

struct ContentProgresses {
    PassProgresses passProgresses;
    QuestProgresses questProgresses;
    BoosterProgresses boosterProgresses;
    DailyRewardProgresses dailyRewardProgresses;
    OfflineRewardProgresses offlineRewardProgresses;
    RouletteProgresses rouletteProgresses;
    BonusRewardProgresses bonusRewardProgresses;

    // There is no separate byte order for this record, so moving an entry here would shift what
    // follows it in old stored bytes.
    void Fields(FieldVisitor& fields) {
        fields("passProgresses", passProgresses)("questProgresses", questProgresses)("boosterProgresses", boosterProgresses);
        fields("dailyRewardProgresses", dailyRewardProgresses)("offlineRewardProgresses", offlineRewardProgresses);
        fields("rouletteProgresses", rouletteProgresses)("bonusRewardProgresses", bonusRewardProgresses);
    }
};

}
