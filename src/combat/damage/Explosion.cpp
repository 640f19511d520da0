/*
 * Prepares a blow around a point and deals it later. Of copies what it needs out of the
 * projectile, Start moves that into a routine, and the routine waits, spawns the visual effect and
 * sends each damageable thing in the circle through ProcessDamage.
 */
#include "combat/damage/Explosion.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/VFX.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IDamageable.h"
#include "combat/projectiles/WorldProjectile.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

Explosion Explosion::Of(const WorldProjectile& projectile, float radius, double damageMultiplier, bool includeEffects) {
    Explosion explosion;
    explosion.game = projectile.GetGame();
    if (const auto& damage = projectile.GetDamageProcessor()) {
        explosion.damageProcessor = damage->Clone(includeEffects);
        // Only the clone is scaled, and the projectile keeps its own number: a damage of 200 and a
        // multiplier of 0.5 give an explosion of 100.
        explosion.damageProcessor->SetDamage(ToInt64(double(damage->GetDamage()) * damageMultiplier));
    }
    explosion.center = projectile.GetTransform().GetPosition();
    explosion.radius = radius * projectile.GetDamageScale();
    explosion.targetMask = projectile.GetTargetMask();
    return explosion;
}

void Explosion::Start(float delay) && { GameManager::GetInstance().StartRoutine(ExplodeRoutine(std::move(*this), delay)); }

// Takes the explosion by value, so that the coroutine owns it while it waits; a reference would
// dangle once the sender's temporary is gone.
Routine Explosion::ExplodeRoutine(Explosion explosion, float delay) {
    if (delay > 0.0f) co_await Seconds(delay);
    co_await NextFixedStep();
    if (!explosion.game) co_return;
    VFX::SpawnAsync(explosion.vfxSpawn, explosion.center);
    if (!explosion.damageProcessor) co_return;
    for (const Collider* collider : Physics::Get().FindAllInCircle(Vec2(explosion.center), explosion.radius, explosion.targetMask)) {
        // Asked again before each collider, as the hit before may have ended the battle.
        if (!explosion.game) co_return;
        if (auto* target = collider->GetObject().GetComponent<IDamageable>()) explosion.damageProcessor->ProcessDamage(*target);
    }
}
