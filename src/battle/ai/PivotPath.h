#pragma once

#include "engine/core/Math.h"

class FieldVisitor;

/// Where a unit may go that keeps to a point, seen from where it stands.
struct PivotPath {
    Vec3 pivotPoint{0.0f};
    /// By which it goes on around the point.
    float minDegree = 90.0f;
    float maxDegree = 270.0f;
    float minDistance = 3.0f;
    float maxDistance = 5.0f;

    Vec3 GetNextPoint(Vec3 current) const;

    void Fields(FieldVisitor& fields);
};
