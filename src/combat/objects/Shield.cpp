/*
 * Takes a share off the damage passed to Defend, adds up what it took, and can turn that sum into
 * an explosion. Activate starts the sum at zero, Defend adds to it and Explode reads it, so an
 * explosion has to be started before the next activation. Ending the shield is left to whoever
 * holds it.
 */
#include "combat/objects/Shield.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "combat/damage/Explosion.h"
#include "engine/core/Math.h"

void Shield::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("duration", _duration)("defendRatio", _defendRatio)("hasExplosion", _hasExplosion)("hasDamageMirror", _hasDamageMirror);
    fields("defendDamageMultiplier", _defendDamageMultiplier)("explosionDelay", _explosionDelay)("explosionRadius", _explosionRadius);
    fields("explosionVFXSpawn", _explosionVFXSpawn);
}

void Shield::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto& shieldArgs = dynamic_cast<const ShieldInitializationArgs&>(*args);
    _targetMask = shieldArgs.targetMask;
    _damageProcessor = shieldArgs.damageProcessor;
    WorldGameEntity::Initialize(instanceId, game, args);
}

void Shield::Activate() {
    WorldGameEntity::Activate();
    _totalDefendDamage = 0;
}

int64_t Shield::Defend(int64_t damage) {
    // At a ratio of 0.25, a damage of 200 leaves 150 and adds 50 to the sum, which stops at its
    // limit instead of overflowing.
    const int64_t absorbed = ToInt64(_defendRatio * static_cast<double>(damage));
    _totalDefendDamage = SaturatingAdd(_totalDefendDamage, absorbed);
    return damage - absorbed;
}

void Shield::Explode() {
    if (!_hasExplosion || !_damageProcessor) return;
    Explosion explosion;
    explosion.game = GetGame();
    // The mirrored damage is set on a clone, so that the shield's own processor doesn't pile it up
    // from one explosion to the next.
    explosion.damageProcessor = _damageProcessor->Clone(true);
    if (_hasDamageMirror) {
        const int64_t mirrored = ToInt64(_defendDamageMultiplier * static_cast<double>(_totalDefendDamage));
        // With a damage of 100, a sum of 300 and a multiplier of 2 it comes to 700.
        explosion.damageProcessor->SetDamage(SaturatingAdd(explosion.damageProcessor->GetDamage(), mirrored));
    }
    explosion.center = GetTransform().GetPosition();
    explosion.radius = _explosionRadius;
    explosion.targetMask = _targetMask;
    explosion.vfxSpawn = _explosionVFXSpawn;
    std::move(explosion).Start(_explosionDelay);
}
