#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/WorldUnit.h"
#include "combat/beams/ILaser.h"

#include <memory>

class LineRenderer;

struct LaserInitializationArgs : WorldGameEntityInitializationArgs {
    LayerMask targetMask;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    /// On whose behalf it hits.
    EntityRef<WorldUnit> unit;
};

/// Base of the lasers: a beam from a muzzle to an end point. It is spawned, or it is a part of its unit; either way its
/// owner leads it, shot by shot:
///
///     laser.Activate();
///     laser.SetTarget(target);
///     co_await Until([&laser] { return laser.IsFinished(); });
///     laser.Deactivate();
class BaseLaser : public WorldGameEntity, public ILaser {
public:
    /// Of one that is spawned. Takes nothing but LaserInitializationArgs.
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    /// Of one that is a part of its unit.
    virtual void Initialize(const LaserInitializationArgs& args);
    void Deactivate() override;

    virtual void SetTarget(IDamageable& target) = 0;
    virtual bool IsFinished() const = 0;

    IDamageProcessor& GetDamageProcessor() const final { return *_args.damageProcessor; }
    LayerMask GetTargetMask() const final { return _args.targetMask; }
    IDamageable* GetTarget() const override { return nullptr; }
    Vec3 GetStartPoint() const final;
    Vec3 GetEndPoint() const final { return _endPoint; }
    /// None once it is gone.
    WorldUnit* GetUnit() const { return _args.unit.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

protected:
    /// The beam is there, as yet without any length, and hits.
    void TurnOn();
    /// To where the muzzle is now.
    void MoveStart();
    void SetEndPoint(Vec3 endPoint);
    /// From the muzzle to there, of length 1; 0 from the muzzle to itself.
    Vec3 GetDirectionTo(Vec3 point) const;

private:
    Ref<LineRenderer> _beam;
    Ref<SceneObject> _muzzlePoint;
    Ref<SceneObject> _startVFX;
    Ref<SceneObject> _endVFX;

    /// Some hit by themselves.
    ILaserDamageHandler* _damageHandler = nullptr;
    LaserInitializationArgs _args;
    Vec3 _endPoint{0.0f};
};
