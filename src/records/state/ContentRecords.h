/*
 * Holds a player's progress in passes, quests, boosters, offline rewards and daily rewards as
 * plain records. ContentProgresses gathers them, and visiting it goes down through the Fields of
 * its parts to the single values. Passes, quests and boosters lie in maps with uint32_t keys,
 * whose entries carry a ClassNameShort. The same Fields serves reading and writing, so the order
 * of its calls is the order of the data in a packet.
 */
#pragma once

#include "engine/core/Fields.h"

/// Passes, quests, boosters and the rewards that come with time. Times are texts; an empty one means never.
namespace NewModels {

struct PassRewardProgress {
    bool isPremium = false;
    int32_t normalRewardReceivedFlags = 0;
    int32_t premiumRewardReceivedFlags = 0;

    void Fields(FieldVisitor& fields) {
        fields("isPremium", isPremium)("normalRewardReceivedFlags", normalRewardReceivedFlags);
        fields("premiumRewardReceivedFlags", premiumRewardReceivedFlags);
    }
};

struct PassProgress {
    // FieldValue<PassProgress> gives this as its short class name, and NewFieldValue compares
    // against it to find the class. It must differ from the other names in that list, since the
    // first match wins, and sender and receiver must agree on it.
    static constexpr std::string_view ClassNameShort = "Psp";

    std::vector<PassRewardProgress> passRewards;

    void Fields(FieldVisitor& fields) { fields("passRewards", passRewards); }
};

struct PassProgresses {
    OrderedMap<uint32_t, PassProgress> passes;

    void Fields(FieldVisitor& fields) { fields("passes", passes); }
};

struct QuestProgress {
    static constexpr std::string_view ClassNameShort = "Qsp";

    bool isClear = false;
    int32_t progress = 0;

    void Fields(FieldVisitor& fields) { fields("isClear", isClear)("progress", progress); }
};

struct QuestProgresses {
    std::string lastRefreshTime;
    int32_t guideQuestId = 0;
    // Starts with a value, so a fresh record writes hasGuideQuest as true, followed by a
    // QuestProgress that isn't clear and has progress 0.
    std::optional<QuestProgress> guideQuestProgress = QuestProgress();
    OrderedMap<uint32_t, QuestProgress> quests;

    void Fields(FieldVisitor& fields) {
        fields("lastRefreshTime", lastRefreshTime)("guideQuestId", guideQuestId);
        // Hands over the optional itself, while ByteFields puts a flag of its own in front. A new
        // field has to be added to both methods.
        fields("guideQuestProgress", guideQuestProgress)("quests", quests);
    }
    /// Bytes without a guide quest leave the one that is there.
    void ByteFields(FieldVisitor& fields);
};

struct BoosterProgress {
    static constexpr std::string_view ClassNameShort = "Bsp";

    bool isUnlocked = false;
    bool isRunning = false;
    int32_t runningCount = 0;
    float timer = 0.0f;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("isRunning", isRunning)("runningCount", runningCount)("timer", timer); }
};

struct BoosterProgresses {
    OrderedMap<uint32_t, BoosterProgress> boosters;

    void Fields(FieldVisitor& fields) { fields("boosters", boosters); }
};

struct OfflineRewardProgresses {
    // Nothing here ties this to rewardSimulationTime: both are visited whatever the flag says.
    bool hasRewardSimulationTime = false;
    std::string rewardSimulationTime;
    int32_t rewardReceivedCount = 0;
    std::string lastRewardReceivedTime;
    std::string lastTracedTime;

    void Fields(FieldVisitor& fields) {
        fields("hasRewardSimulationTime", hasRewardSimulationTime)("rewardSimulationTime", rewardSimulationTime);
        fields("rewardReceivedCount", rewardReceivedCount)("lastRewardReceivedTime", lastRewardReceivedTime);
        fields("lastTracedTime", lastTracedTime);
    }
};

struct DailyRewardProgresses {
    int32_t totalDailyRewardReceivedDay = 0;
    int32_t lastDailyRewardReceivedDay = 0;
    std::string lastDailyRewardReceivedTime;
    std::string lastFixedDailyRewardReceivedTime;

    void Fields(FieldVisitor& fields) {
        fields("totalDailyRewardReceivedDay", totalDailyRewardReceivedDay)("lastDailyRewardReceivedDay", lastDailyRewardReceivedDay);
        fields("lastDailyRewardReceivedTime", lastDailyRewardReceivedTime);
        fields("lastFixedDailyRewardReceivedTime", lastFixedDailyRewardReceivedTime);
    }
};

struct ContentProgresses {
    PassProgresses passes;
    QuestProgresses quests;
    BoosterProgresses boosters;
    OfflineRewardProgresses offlineRewards;
    DailyRewardProgresses dailyRewards;

    // Moving a part or adding one in between shifts all that follows it in the bytes, so both ends
    // must change together.
    void Fields(FieldVisitor& fields) {
        fields("passes", passes)("quests", quests)("boosters", boosters);
        fields("offlineRewards", offlineRewards)("dailyRewards", dailyRewards);
    }
};

}
