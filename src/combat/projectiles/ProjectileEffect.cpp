/*
 * Finds the projectile on its own object at creation and, while enabled, starts an explosion
 * without delay for each hit it reports.
 */
#include "combat/projectiles/ProjectileEffect.h"

#include "combat/damage/Explosion.h"
#include "combat/projectiles/WorldProjectile.h"

void ProjectileEffect::OnCreate() { _projectile = GetObject().GetComponent<WorldProjectile>(); }

void ProjectileExplosionEffect::Fields(FieldVisitor& fields) {
    ProjectileEffect::Fields(fields);
    fields("explosionRadius", _explosionRadius)("damageMultiplier", _damageMultiplier);
}

void ProjectileExplosionEffect::OnEnable() {
    // The callback holds this, so OnDisable has to drop the subscription.
    _hit = GetProjectile().OnHitEvent.Add([this](IDamageable&) { Apply(); });
}

void ProjectileExplosionEffect::Apply() { Explosion::Of(GetProjectile(), _explosionRadius, _damageMultiplier, true).Start(0.0f); }
