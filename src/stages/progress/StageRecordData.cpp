/*
 * Hands a FieldVisitor each field of a stage record together with a name, which is spelled like
 * the member itself.
 */
#include "stages/progress/StageRecordData.h"

#include "engine/render/Picture.h"

void StageRecordData::Fields(FieldVisitor& fields) {
    fields("localizedName", localizedName)("highestLocalizedName", highestLocalizedName)("icon", icon)("stageRecordType", stageRecordType);
    fields("isHidden", isHidden)("resetRecordOnStageStart", resetRecordOnStageStart)("isRewardCount", isRewardCount)("targetRewardId", targetRewardId);
}
