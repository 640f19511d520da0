/*
 * Describes a stage's authored data to a field visitor and checks it once it is read. The check
 * refuses what stages later use without asking: a missing id, a step range that starts below 1 or
 * ends before it starts, and a missing wave or reward generator. ClampStep relies on that order of
 * the range.
 */
#include "stages/stages/StageData.h"

#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/StageEvents.h"
#include "stages/waves/WaveGenerator.h"

// With steps 5 to 10, 3 becomes 5, 12 becomes 10, and 7 stays.
int32_t StageData::ClampStep(int32_t step) const { return step < startStep ? startStep : step > endStep ? endStep : step; }

void StageData::Fields(FieldVisitor& fields) {
    // Each string is the name the visitor knows a member by, so a new member has to be added here
    // as well or it keeps its default.
    fields("id", id)("stageType", stageType)("startStep", startStep)("endStep", endStep)("stageStartStep", stageStartStep);
    fields("stageProgressRefresh", stageProgressRefresh)("timer", timer)("stageExitDelay", stageExitDelay)("exitStageOnClear", exitStageOnClear);
    fields("consumeEnterOnStart", consumeEnterOnStart)("consumeEnterOnClear", consumeEnterOnClear);
    fields("clearAcquiredStageRewardOnEnter", clearAcquiredStageRewardOnEnter)("playerSpawn", playerSpawn)("waveGenerator", waveGenerator);
    fields("stageRewardGenerator", stageRewardGenerator)("worldDamageMultiplier", worldDamageMultiplier)("luckyStageSpawns", luckyStageSpawns);
    fields("luckyStagePopupSpawn", luckyStagePopupSpawn)("luckyStagePanel", luckyStagePanel)("stageClearEvents", stageClearEvents);
    fields("stageRecords", stageRecords)("stageProgressSpawn", stageProgressSpawn)("stageClearSpawn", stageClearSpawn)("stageFailSpawn", stageFailSpawn);
    fields("showStartMessage", showStartMessage)("startMessageText", startMessageText)("startMessageSpawn", startMessageSpawn);
    fields("showExitMessage", showExitMessage)("exitMessageText", exitMessageText)("exitMessageSpawn", exitMessageSpawn);
    fields("exitFailedMessageText", exitFailedMessageText)("exitFailedMessageSpawn", exitFailedMessageSpawn);
}

void StageData::OnFieldsRead() const {
    if (id.IsEmpty()) throw ReadError("a stage needs its id");
    // A single step, 4 to 4, passes; 0 to 5 and 5 to 4 are refused.
    if (startStep < 1 || endStep < startStep) throw ReadError("startStep should be 1 or more, and endStep not before it");
    if (!waveGenerator) throw ReadError("a stage needs its waveGenerator");
    if (!stageRewardGenerator) throw ReadError("a stage needs its stageRewardGenerator");
}
