#pragma once

#include "battle/units/TargetRef.h"

/// Keeps an eye on one target, and remembers where it was last when it is gone.
class TargetTracer {
public:
    TargetTracer() = default;
    explicit TargetTracer(IDamageable* target) { SetTarget(target); }
    TargetTracer(const TargetTracer&) = delete;
    TargetTracer& operator=(const TargetTracer&) = delete;

    void SetTarget(IDamageable* target);
    IDamageable* GetTarget() const { return _target.Get(); }

    /// It has a target, or had one that is gone.
    bool HasTrace() const { return _hasTrace; }
    /// Of one that is gone.
    Vec3 GetTargetLastPosition() const { return _targetLastPosition; }
    /// Where it is, or was last.
    Vec3 GetPosition() const;

private:
    TargetRef _target;
    Subscription _targetDisabled;
    Vec3 _targetLastPosition{0.0f};
    bool _hasTrace = false;
};
