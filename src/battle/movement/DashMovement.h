#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/movement/UnitFollowMovement.h"
#include "framework/entities/EntitySpawn.h"

class VFX;

/// Follows, and now and then shoots right through its unit's target and a little farther.
class DashMovement final : public UnitFollowMovement {
public:
    bool IsTimeToDash() const;

    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;
    void Fields(FieldVisitor& fields) override;

protected:
    /// Not while it is held fast; a dash that has begun waits.
    bool CanMove() const override;
    void HandleMove() override;

private:
    /// True when the target is at the right distance.
    bool TryDash();
    void StartDash(Vec2 dashPoint);
    void DashMove();
    void FinishDash();

    float _dashCooldownTime = 0.0f;
    float _dashSpeed = 0.0f;
    float _passingDistance = 0.0f;
    float _minDashDistance = 0.0f;
    float _maxDashDistance = 0.0f;
    /// Where the effect hangs.
    Ref<SceneObject> _dashPoint;
    EntitySpawn _dashVFXSpawn;

    bool _isDash = false;
    double _nextDashTime = 0.0;
    double _dashFinishTime = 0.0;
    Vec3 _dashMoveDir{0.0f};
    Vec2 _dashEnd{0.0f};
    EntityRef<VFX> _dashVFX;
};
