/*
 * Names the two id fields that derived generators read through getters.
 */
#include "progression/rewards/RewardStatsGenerator.h"

#include "engine/core/Fields.h"

void RewardStatsGenerator::Fields(FieldVisitor& fields) { fields("goldId", _goldId)("heroExpId", _heroExpId); }
