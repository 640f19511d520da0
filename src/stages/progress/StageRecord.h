#pragma once

#include "records/values/ObscuredFlexibleNumber.h"
#include "stages/progress/StageRecordData.h"

/// One record of a stage and its values. Only the highest is stored.
struct StageRecord {
    /// The parameter under which the screen shows the total.
    static constexpr const char* STAGE_RECORD_PARAM = "StageRecord";

    explicit StageRecord(const StageRecordData& data) : Data(data) {}

    const StageRecordData& Data;
    /// Of this run, or since it was last set back.
    ObscuredFlexibleNumber CurrentRecord;
    ObscuredFlexibleNumber HighestRecord;
    /// Since the stage was entered.
    ObscuredFlexibleNumber TotalRecord;
};
