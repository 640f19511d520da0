/*
 * Names the limits of a path to a FieldVisitor and draws a random next point around the pivot from
 * them.
 */
#include "battle/ai/PivotPath.h"

#include "engine/core/Fields.h"
#include "framework/Chance.h"

void PivotPath::Fields(FieldVisitor& fields) {
    fields("pivotPoint", pivotPoint)("minDegree", minDegree)("maxDegree", maxDegree)("minDistance", minDistance)("maxDistance", maxDistance);
}

Vec3 PivotPath::GetNextPoint(Vec3 current) const {
    return GameUtils::GetNextRandomPointByDegree(current, pivotPoint, minDegree, maxDegree, minDistance, maxDistance);
}
