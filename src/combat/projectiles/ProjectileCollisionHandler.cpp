/*
 * Decides which hits count. A scan in the fixed step sends what it found through Hit, which drops
 * units already struck and passes the others to the projectile; Initialize must run first, as it
 * sets the projectile and forgets earlier units.
 */
#include "combat/projectiles/ProjectileCollisionHandler.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/WorldProjectile.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"

void ProjectileCollisionHandler::Fields(FieldVisitor& fields) { fields("allowMultipleCollision", _allowMultipleCollision); }

void ProjectileCollisionHandler::Initialize(WorldProjectile& projectile) {
    _projectile = &projectile;
    _hitInstanceIds.clear();
}

bool ProjectileCollisionHandler::Hit(IDamageable& target) {
    // Where several hits are allowed the insert is skipped, so the set stays empty.
    if (!_allowMultipleCollision && !_hitInstanceIds.insert(target.GetUnit().GetInstanceId()).second) return false;
    _projectile->Hit(&target);
    return true;
}

void ScanningCollisionHandler::OnFixedUpdate() {
    if (!Time::IsPast(_nextCollisionCheckTime)) return;
    _nextCollisionCheckTime = Time::Now() + COLLISION_CHECK_INTERVAL;
    _found.clear();
    FindAll(_found);
    // A hit may be its end.
    for (size_t i = _found.size(); i-- > 0 && !GetProjectile().IsDespawned();) {
        if (auto* target = _found[i]->GetObject().GetComponent<IDamageable>()) Hit(*target);
    }
}
