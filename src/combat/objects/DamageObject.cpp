/*
 * Runs the life of a damage area: Initialize takes over the arguments and starts the timing, and
 * each fixed step then ends the object, waits, or collects the colliders in the area and hits
 * their targets. Subclasses supply GetOverlapAll and may change Hit. The processor is shared with
 * the spawner, so a change to its damage reaches beyond this object.
 */
#include "combat/objects/DamageObject.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IEffectProcessor.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/DoStats.h"
#include "engine/physics/Collider.h"

void DamageObject::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("damageFree", _damageFree)("isCollisionDuplicationAllowed", _isCollisionDuplicationAllowed)("damageDelay", _damageDelay);
    fields("duration", _duration)("interval", _interval)("damageScale", _damageScale)("targetMask", _targetMask);
}

void DamageObject::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto& own = dynamic_cast<const DamageObjectInitializationArgs&>(*args);
    _targetMask = own.targetMask;
    _damageProcessor = own.damageProcessor;
    _unit = own.unit;
    _damageScale = 1.0f;
    // Without stats the timing stays as it was.
    if (own.doStats) {
        _damageDelay = own.doStats->damageDelay;
        _duration = own.doStats->lifeSpan;
        _interval = own.doStats->damageInterval;
        _damageScale = own.doStats->damageScale;
    }
    GetTransform().SetLocalScale(Vec3(_damageScale));
    _timing.Begin(_damageDelay, _duration);
    WorldGameEntity::Initialize(instanceId, game, args);
    // Comes last, so that listeners find mask, processor, unit and timing in place.
    OnInitializedEvent();
}

void DamageObject::OnFixedUpdate() {
    if (_timing.IsOver()) return Despawn(true);
    if (!_timing.IsDamageDue()) return;
    _timing.SetNext(_interval);
    _found.clear();
    GetOverlapAll(_found);
    // Goes from last to first, and the order counts when a hit changes the damage: with an
    // IncreaseDamageDOEffect at 1.5, three targets are hit with 100, 150 and 225.
    for (size_t i = _found.size(); i-- > 0;) {
        if (auto* target = _found[i]->GetObject().GetComponent<IDamageable>()) Hit(*target);
    }
}

void DamageObject::Hit(IDamageable& target) {
    if (!_damageFree) {
        _damageProcessor->ProcessDamage(target);
        // Damage-free hits don't raise it, so a HitDOEffect stays idle for them.
        OnDamagedEvent();
    } else if (IEffectProcessor* effects = _damageProcessor->GetEffectProcessor()) {
        effects->ProcessEffect(target.GetEffectable(), *_damageProcessor);
    }
}
