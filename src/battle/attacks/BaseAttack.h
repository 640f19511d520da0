#pragma once

#include "battle/units/IAttack.h"
#include "battle/units/TargetRef.h"

class IAttackStats;

/// Decides whether its unit may strike now, and how often. What happens between the start of an attack and its end is
/// the routine of each kind. Controllers call Attack as often as they like.
class BaseAttack : public Component, public IAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Activate() override;
    void Deactivate() override;

    /// An attack lasts as long as its routine runs, whatever ends it.
    bool IsAttacking() const override { return _attackRoutine.IsRunning(); }
    void SetAttackDisabled(bool isDisabled) override { _isAttackDisabled = isDisabled; }

    IDamageable* GetTarget() const override { return _target.Get(); }
    /// It is forgotten as soon as it can't be hit any more.
    void SetTarget(IDamageable* target) override;
    bool HasTarget() const override { return bool(_target); }
    /// The height doesn't count.
    bool IsTargetInAttackRange() const override;
    void SetTargetMask(LayerMask mask) override { _targetMask = mask; }

    SceneObject* GetAttackPoint() const override { return _attackPoint.Get(); }
    double GetNextAttackTime() const override { return _nextAttackTime; }
    WorldUnit& GetUnit() const override { return *_unit; }

    void Attack() override;

    void Fields(FieldVisitor& fields) override;

protected:
    /// Right before each: what it costs is paid here.
    virtual void PrepareAttack() {}
    /// One attack, from its start to its end.
    virtual Routine AttackRoutine() = 0;
    virtual float GetSqrAttackRange() const;

    bool CanAttack() const;
    void PlayAttackAnimation();
    /// From the unit to this place, as seen from above.
    Vec2 GetWayTo(const IDamageable& target) const;

    IAttackStats* GetAttackStats() const { return _attackStats; }
    LayerMask GetTargetMask() const { return _targetMask; }
    /// Ends the attack where it stands.
    void StopAttack();

    double _nextAttackTime = 0.0;

private:
    Ref<SceneObject> _attackPoint;
    bool _canAttackWithoutTarget = false;
    /// Seconds from each activation to the first attack.
    float _initializeAttackTimeDelay = 0.0f;

    WorldUnit* _unit = nullptr;
    IAttackStats* _attackStats = nullptr;
    LayerMask _targetMask;
    bool _isAttackDisabled = false;
    TargetRef _target;
    Subscription _targetDisabled;
    RoutineHandle _attackRoutine;
};
