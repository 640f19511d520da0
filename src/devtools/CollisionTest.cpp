/*
 * Gives a straight trajectory a new direction when something enters the trigger; moving along it
 * is left to the trajectory.
 */
#include "devtools/CollisionTest.h"

#include "combat/projectiles/StraightProjectileTrajectory.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

void CollisionTest::Fields(FieldVisitor& fields) { fields("trajectory", _trajectory); }

void CollisionTest::OnTriggerEnter(Collider& other) {
    const Vec2 place(GetTransform().GetPosition());
    // At (3, 0) with the nearest point at (2, 0) this gives (1, 0). The length is not evened out
    // here.
    _trajectory->SetMoveDirection(place - other.GetClosestPoint(place));
}

void CollisionTestTrigger::Fields(FieldVisitor& fields) { fields("trajectory", _trajectory); }

void CollisionTestTrigger::OnTriggerEnter(Collider& other) {
    _trajectory->SetMoveDirection(other.GetClosestPoint(Vec2(GetTransform().GetPosition())) - Vec2(other.GetTransform().GetPosition()));
}
