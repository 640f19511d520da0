#pragma once

#include "combat/beams/BaseLaser.h"

#include <vector>

class Collider;

/// A beam whose end begins near its unit and creeps on over its target; it hurts everybody whom the end touches.
class SurfaceLaser final : public BaseLaser {
public:
    void Activate() override;
    void Deactivate() override;
    void SetTarget(IDamageable& target) override;
    bool IsFinished() const override;
    float GetDuration() const { return _duration; }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;
    void OnFixedUpdate() override;

private:
    void MoveEndTo(Vec3 endPoint);

    float _damageInterval = 0.0f;
    float _laserSpeed = 0.0f;
    float _duration = 0.0f;
    float _startPointDistance = 0.0f;
    /// It travels with the end.
    Ref<Collider> _damageCol;

    Vec3 _laserMoveDir{0.0f};
    double _nextDamageTime = 0.0;
    double _finishTime = 0.0;
    std::vector<Collider*> _damageResultCols;
};
