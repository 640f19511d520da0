/*
 * Searches a circle at intervals, drops those too near the middle, keeps the others and then tells
 * the listeners. Initialize sets the clock and the mask, so it belongs before the first update.
 */
#include "combat/objects/CircleEdgeCollisionDetector.h"

#include "combat/objects/RingArea.h"
#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

#include <algorithm>

void CircleEdgeCollisionDetector::Fields(FieldVisitor& fields) {
    fields("radius", _radius)("scale", _scale)("targetMask", _targetMask)("insideRadius", _insideRadius)("interval", _interval);
}

void CircleEdgeCollisionDetector::Initialize() {
    _cols.clear();
    _nextCheckTime = Time::Now() + _interval;
    // Back to the mask of the data: a SetTargetMask made earlier is lost.
    _targetMaskInUse = _targetMask;
}

void CircleEdgeCollisionDetector::OnFixedUpdate() {
    if (!Time::IsPast(_nextCheckTime)) return;
    _nextCheckTime = Time::Now() + _interval;
    CheckCollision();
}

std::vector<Collider*> CircleEdgeCollisionDetector::CheckCollision() {
    const Vec2 center = GetTransform().GetPosition();
    std::vector<Collider*> found = Physics::Get().FindAllInCircle(center, _radius * _scale, _targetMaskInUse);
    _cols.assign(found.rbegin(), found.rend());
    // Both radii grow with the scale: 5 and 4 at a scale of 2 become 10 and 8.
    RemoveInside(_cols, center, _insideRadius * _scale);
    // Comes after the list is filled, so listeners can read this look's colliders.
    OnCollisionTriggerEvent();
    return found;
}
