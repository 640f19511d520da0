#pragma once

#include "records/values/LocalizedString.h"
#include "records/values/StageRecordType.h"

#include <cstdint>

class Picture;

/// A record that a stage keeps, as its data says it.
struct StageRecordData {
    LocalizedString localizedName;
    /// How its best value is called.
    LocalizedString highestLocalizedName;
    const Picture* icon = nullptr;
    EStageRecordType stageRecordType = EStageRecordType::None;
    bool isHidden = false;
    /// Each step of a dungeon begins at 0.
    bool resetRecordOnStageStart = false;
    /// Of a Reward record: everything that a boss pays counts, rather than the one reward below.
    bool isRewardCount = false;
    /// A sweep pays this by the record.
    uint32_t targetRewardId = 0;

    void Fields(FieldVisitor& fields);
};
