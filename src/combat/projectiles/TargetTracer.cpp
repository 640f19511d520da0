/*
 * Follows a target until its disable event, whose handler stores the last position before it drops
 * the target, so that GetPosition can still answer afterwards.
 */
#include "combat/projectiles/TargetTracer.h"

void TargetTracer::SetTarget(IDamageable* target) {
    _targetDisabled.Reset();
    _target = target;
    _hasTrace = target != nullptr;
    if (!target) return;
    _targetDisabled = target->OnDisableEvent.Add([this](IDamageable& gone) {
        _targetLastPosition = gone.GetUnit().GetTransform().GetPosition();
        _target = nullptr;
        _targetDisabled.Reset();
    });
}

Vec3 TargetTracer::GetPosition() const {
    const IDamageable* target = GetTarget();
    return target ? target->GetUnit().GetTransform().GetPosition() : _targetLastPosition;
}
