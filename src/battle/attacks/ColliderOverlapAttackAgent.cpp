/*
 * Carries out an attack with a collider: it aims at the target, waits out the damage delay, aims
 * again, and strikes what the area touches. SetAttack and the damage processor have to be supplied
 * before the routine runs.
 */
#include "battle/attacks/ColliderOverlapAttackAgent.h"

#include "battle/attacks/AreaHit.h"
#include "battle/attacks/ExtendableAttack.h"
#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/VFX.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"

void ColliderOverlapAttackAgent::Fields(FieldVisitor& fields) {
    AttackAgent::Fields(fields);
    fields("damageCol", _damageCol);
}

void ColliderOverlapAttackAgent::SetAttack(ExtendableAttack& attack) {
    AttackAgent::SetAttack(attack);
    _hitMask = attack.GetUnit().GetEnemyMask();
    _damageCol->SetEnabled(false);
    _damageCol->GetTransform().SetLocalScale(Vec3(_damageScale));
}

Vec2 ColliderOverlapAttackAgent::GetDirection() const {
    const IDamageable* target = _attack->GetTarget();
    return target ? Normalized(Vec2(target->GetUnit().GetTransform().GetPosition()) - Vec2(GetTransform().GetPosition())) : Vec2(0.0f);
}

Routine ColliderOverlapAttackAgent::AttackRoutine() {
    _nextAttackTime = Time::Now() + _attackInterval;
    if (_attack->HasTarget()) {
        Vec2 direction = GetDirection();
        PlayAttackAnimation();
        co_await Seconds(_damageDelay);

        // The target may have moved during the delay. If it is gone, the first direction stands
        // and the blow still falls.
        if (_attack->HasTarget()) direction = GetDirection();
        const Vec2 point = _damageCol->GetTransform().GetPosition();
        AreaHit::Turn(*_damageCol, GetTransform(), direction);
        // Gives physics a step to take in the turned collider before it is queried.
        co_await NextFixedStep();
        // The offset is multiplied axis by axis: (2, 1) with direction (0.6, 0.8) gives (1.2,
        // 0.8).
        VFX::SpawnAsync(_attackVFXSpawn, Vec3(point + Vec2(_attackVFXSpawnOffset) * direction, 0.0f), Vec3(_damageScale));
        AreaHit::Strike(*_damageCol, _hitMask, *_damageProcessor, _colObjects);
        _attack->InvokeOnDamageEvent();
    }
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
