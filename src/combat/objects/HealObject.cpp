/*
 * Sends whatever stands in its area through its damage processor, once or at intervals, until its
 * time is over. OnFixedUpdate does so step by step with the help of the timing, DamageRoutine by
 * waiting in between. Both hit through HitAll and despawn the object at the end.
 */
#include "combat/objects/HealObject.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/StatusEffectGenerator.h"
#include "battle/units/IDamageable.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"

void HealObject::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("damageDelay", _damageDelay)("damageActions", _damageActions)("statusEffectGenerator", _statusEffectGenerator);
    fields("damageFree", _damageFree)("duration", _duration)("interval", _interval)("damageScale", _damageScale)("targetMask", _targetMask);
}

void HealObject::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    // The delay isn't among the arguments, so it stays as authored in either case.
    if (const auto* own = dynamic_cast<const HealObjectInitializationArgs*>(args)) {
        _targetMask = own->targetMask;
        _damageProcessor = own->damageProcessor;
        _unit = own->unit;
        _damageScale = own->damageScale;
        _duration = own->duration;
        _interval = own->interval;
    }
    GetTransform().SetLocalScale(Vec3(_damageScale));
    _timing.Begin(_damageDelay, _duration);
    WorldGameEntity::Initialize(instanceId, game, args);
}

void HealObject::OnFixedUpdate() {
    if (_timing.IsOver()) return Despawn(true);
    if (!_timing.IsDamageDue()) return;
    _timing.SetNext(_interval);
    // The timing has already moved on, so a damage-free one still ends when its time is over.
    if (!_damageFree) HitAll();
}

void HealObject::HitAll() {
    std::vector<Collider*> found;
    GetOverlapAll(found);
    for (size_t i = found.size(); i-- > 0;) {
        if (auto* target = found[i]->GetObject().GetComponent<IDamageable>()) _damageProcessor->ProcessDamage(*target);
    }
}

Routine HealObject::DamageRoutine() {
    if (_damageDelay > 0.0f) co_await Seconds(_damageDelay);
    const double end = Time::Now() + _duration;
    do {
        co_await NextFixedStep();
        HitAll();
        // With a duration of 3 and an interval of 1 it hits at about 0, 1 and 2 seconds after the
        // delay. Without an interval it hits once and then stays for the duration before it
        // despawns.
        co_await Seconds(_interval > 0.0f ? _interval : _duration);
    } while (_interval > 0.0f && !Time::IsDue(end));
    Despawn(true);
}
