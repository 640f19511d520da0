#include "combat/projectiles/ProjectileAction.h"

#include "combat/projectiles/IFollow.h"
#include "combat/projectiles/ProjectileExplosion.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void FindNewTargetProjectileAction::Invoke(WorldProjectile& projectile) const { projectile.StartRoutine(FindRoutine(&projectile, _detectRange)); }

Routine FindNewTargetProjectileAction::FindRoutine(WorldProjectile* projectile, float range) {
    co_await NextFixedStep();
    const Vec3 place = projectile->GetTransform().GetPosition();
    const Collider* found = Physics::Get().FindInCircle(Vec2(place), range, projectile->GetTargetMask());
    if (!found) co_return;
    IDamageable* target = found->GetObject().GetComponent<IDamageable>();
    if (!target) projectile->Despawn(true);
    else if (auto* targeting = dynamic_cast<WorldTargetingProjectile*>(projectile)) targeting->SetTarget(target);
    else if (auto* flying = dynamic_cast<WorldNonTargetingProjectile*>(projectile)) flying->Launch(found->GetTransform().GetPosition() - place);
}

void MoveToTargetPositionProjectileAction::Invoke(WorldProjectile& projectile) const {
    auto& targeting = dynamic_cast<WorldTargetingProjectile&>(projectile);
    const IDamageable* target = targeting.GetTarget();
    if (!target) return;
    targeting.GetFollowTrajectory()->SetDestination(target->GetUnit().GetTransform().GetPosition());
    targeting.SetTarget(nullptr);
}

void ProjectileDamageExplosionAction::Fields(FieldVisitor& fields) {
    fields("damageDelay", _damageDelay)("explosionRadius", _explosionRadius)("explosionDamageMultiplier", _explosionDamageMultiplier);
}

void ProjectileDamageExplosionAction::Invoke(WorldProjectile& projectile) const {
    ProjectileExplosion::Of(projectile, _explosionRadius, _explosionDamageMultiplier, false).Start(_damageDelay);
}
