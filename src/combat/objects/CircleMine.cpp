/*
 * Waits until a collider enters its trigger or its time runs out. On contact it spawns its effect,
 * passes the damageable ones in the explosion circle to the damage processor, and despawns; when
 * the time runs out it just despawns. Initialize supplies mask, processor and timing, so it has to
 * come before either.
 */
#include "combat/objects/CircleMine.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/VFX.h"
#include "battle/units/IDamageable.h"
#include "combat/objects/DoStats.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void CircleMine::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("explosionRadius", _explosionRadius)("explosionVFXSpawn", _explosionVFXSpawn)("damageMask", _damageMask)("duration", _duration);
}

void CircleMine::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto& own = dynamic_cast<const DamageObjectInitializationArgs&>(*args);
    _damageMask = own.targetMask;
    _damageProcessor = own.damageProcessor;
    _unit = own.unit;
    // Without stats the mine keeps the duration it has, but its scale goes back to 1, so that no
    // size is left from an earlier spawn.
    if (own.doStats) _duration = own.doStats->lifeSpan;
    GetTransform().SetLocalScale(Vec3(own.doStats ? own.doStats->damageScale : 1.0f));
    _timing.Begin(0.0f, _duration);
    WorldGameEntity::Initialize(instanceId, game, args);
}

void CircleMine::OnFixedUpdate() {
    if (_timing.IsOver()) Despawn(true);
}

void CircleMine::OnTriggerEnter(Collider&) {
    // Several may step on it at once, and one that has gone off is still there until the frame ends.
    if (IsDespawned()) return;
    const Vec3 place = GetTransform().GetPosition();
    VFX::Spawn(_explosionVFXSpawn, place);
    for (Collider* collider : Physics::Get().FindAllInCircle(place, _explosionRadius, _damageMask)) {
        if (auto* target = collider->GetObject().GetComponent<IDamageable>()) _damageProcessor->ProcessDamage(*target);
    }
    Despawn(true);
}
