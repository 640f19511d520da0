/*
 * Plain records of progress, held together by two roots: WorldProgresses maps ids to worlds and
 * world groups, StageProgresses maps ids to stages and adds the settings. Each record names its
 * fields to a FieldVisitor, so one function serves for reading and writing. The records check
 * nothing themselves; the defaults are what a new record starts with.
 */
#pragma once

#include "records/state/FlexibleNumber.h"

/// How far the player has come in worlds and stages. Times are texts; an empty one means never.
namespace NewModels {

// With flags of 5, bits 0 and 2 are set, so difficulties 0 and 2 are open. The default of -1 has
// all bits set and so leaves the decision to `isUnlocked`.
struct WorldProgress {
    static constexpr std::string_view ClassNameShort = "Wdp";

    bool isUnlocked = false;
    /// Bit d is set when difficulty d is open; all bits mean that `isUnlocked` alone counts.
    int32_t isUnlockedFlags = -1;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("isUnlockedFlags", isUnlockedFlags); }
};

struct WorldGroupProgress {
    static constexpr std::string_view ClassNameShort = "Wgp";

    /// Entries used.
    int32_t currentEnter = 0;

    void Fields(FieldVisitor& fields) { fields("currentEnter", currentEnter); }
};

struct WorldProgresses {
    uint32_t lastProgressWorldId = 0;
    int32_t lastProgressStageDifficulty = 0;
    std::string lastRefreshTime;
    OrderedMap<uint32_t, WorldProgress> worlds;
    OrderedMap<uint32_t, WorldGroupProgress> worldGroups;

    void Fields(FieldVisitor& fields) {
        fields("lastProgressWorldId", lastProgressWorldId)("lastProgressStageDifficulty", lastProgressStageDifficulty);
        fields("lastRefreshTime", lastRefreshTime)("worlds", worlds)("worldGroups", worldGroups);
    }
};

struct StageRecord {
    FlexibleNumber highestRecord;

    void Fields(FieldVisitor& fields) { fields("highestRecord", highestRecord); }
};

struct StageProgress {
    static constexpr std::string_view ClassNameShort = "Sgp";

    // Each stage has its own refresh time, apart from the one in WorldProgresses.
    std::string lastRefreshTime;
    int32_t lastStep = 0;
    // Nothing here ties the three steps to each other; code that raises one must see to the
    // others.
    int32_t highestStep = 0;
    int32_t lastRewardAcquiredStep = 0;
    // Records are told apart by their position, not by an id, so their order must be kept.
    std::vector<StageRecord> stageRecords;

    void Fields(FieldVisitor& fields) {
        fields("lastRefreshTime", lastRefreshTime)("lastStep", lastStep)("highestStep", highestStep);
        fields("lastRewardAcquiredStep", lastRewardAcquiredStep)("stageRecords", stageRecords);
    }
};

struct StageSettings {
    uint8_t stageMode = 0;
    bool luckyStageUISkip = false;
    bool luckyStageAutoStart = false;

    void Fields(FieldVisitor& fields) {
        fields("stageMode", stageMode)("luckyStageUISkip", luckyStageUISkip)("luckyStageAutoStart", luckyStageAutoStart);
    }
};

struct StageProgresses {
    OrderedMap<uint32_t, StageProgress> stages;
    StageSettings settings;

    void Fields(FieldVisitor& fields) { fields("stages", stages)("settings", settings); }
};

}
