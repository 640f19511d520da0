/*
 * Finds whom a projectile strikes, in three ways: by what its collider touches, by a circle around
 * it, or by trigger events. The first two only fill a list that the scanning base works through,
 * while the trigger calls Hit itself.
 */
#include "combat/projectiles/ProjectileCollisionHandlers.h"

#include "battle/units/IDamageable.h"
#include "combat/projectiles/IProjectileTrajectory.h"
#include "combat/projectiles/WorldProjectile.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void ColliderProjectileCollisionHandler::Fields(FieldVisitor& fields) {
    ProjectileCollisionHandler::Fields(fields);
    fields("col", _col);
}

void ColliderProjectileCollisionHandler::FindAll(std::vector<Collider*>& found) {
    if (_col) Physics::Get().FindAllTouching(*_col, GetProjectile().GetTargetMask(), found);
}

void OverlapProjectileCollisionHandler::Fields(FieldVisitor& fields) {
    ProjectileCollisionHandler::Fields(fields);
    fields("radius", _radius);
}

void OverlapProjectileCollisionHandler::FindAll(std::vector<Collider*>& found) {
    const Vec2 center = Vec2(GetTransform().GetPosition());
    // Radius 0.5 at scale 2 searches 1.0 around the projectile.
    const float radius = _radius * GetProjectile().GetScale();
    const LayerMask mask = GetProjectile().GetTargetMask();
    if (!GetProjectile().ExplodesOnHit()) found = Physics::Get().FindAllInCircle(center, radius, mask);
    else if (Collider* first = Physics::Get().FindInCircle(center, radius, mask)) found.push_back(first);
}

void TriggerProjectileCollisionHandler::Fields(FieldVisitor& fields) {
    ProjectileCollisionHandler::Fields(fields);
    fields("bounceOnCollision", _bounceOnCollision);
}

void TriggerProjectileCollisionHandler::OnTriggerEnter(Collider& other) {
    IDamageable* target = other.GetObject().GetComponent<IDamageable>();
    // A repeated hit that Hit refuses also ends here, so it causes no bounce.
    if (!target || GetProjectile().IsDespawned() || !Hit(*target)) return;
    // Asked again, since the hit just made may have despawned it.
    if (!_bounceOnCollision || GetProjectile().IsDespawned()) return;
    // Away from the middle of whom it hit.
    const Vec2 contact = other.GetClosestPoint(Vec2(GetTransform().GetPosition()));
    // With the target at (0, 0) and the contact at (1, 0) it flies on along (1, 0).
    GetProjectile().GetTrajectory()->SetMoveDirection(contact - Vec2(other.GetTransform().GetPosition()));
}
