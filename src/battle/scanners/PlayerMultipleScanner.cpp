/*
 * Tries a circle around the world's origin before the inherited scan. That first search ignores
 * the algorithm, point and radius settings of the base.
 */
#include "battle/scanners/PlayerMultipleScanner.h"

#include "engine/physics/Physics.h"

void PlayerMultipleScanner::Fields(FieldVisitor& fields) {
    PhysicsScanner::Fields(fields);
    fields("originScanRadius", _originScanRadius);
}

Collider* PlayerMultipleScanner::ScanOrigin() { return Physics::Get().FindInCircle(Vec2(0.0f), _originScanRadius, GetScanMask()); }

Collider* PlayerMultipleScanner::Scan() {
    if (Collider* found = ScanOrigin()) return found;
    return PhysicsScanner::Scan();
}
