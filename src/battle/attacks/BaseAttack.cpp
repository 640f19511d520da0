/*
 * Guards the start of each attack and leaves its course to the routine of the derived class.
 * Initialize has to come first, as Activate reads the unit; Activate then clears the target and
 * sets the first attack time. Attack may be called at any time and does nothing unless CanAttack
 * agrees.
 */
#include "battle/attacks/BaseAttack.h"

#include "battle/effects/IEffectable.h"
#include "battle/units/IAnimator.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "progression/stats/IAttackStats.h"
#include "progression/stats/IUnitStats.h"

#include <glm/gtx/norm.hpp>

/// Under any of these a unit starts no attack. One that is under way goes on.
static constexpr EEffectStatus Hindrances = EEffectStatus::Stun | EEffectStatus::Freeze | EEffectStatus::Knockback | EEffectStatus::Fear |
                                            EEffectStatus::BlackHole | EEffectStatus::Rush | EEffectStatus::Charm;

void BaseAttack::Fields(FieldVisitor& fields) {
    fields("attackPoint", _attackPoint)("canAttackWithoutTarget", _canAttackWithoutTarget)("initializeAttackTimeDelay", _initializeAttackTimeDelay);
}

void BaseAttack::Initialize(WorldUnit& unit) {
    _unit = &unit;
    // Null if the unit's stats have no attack part; range and interval then count as 0.
    _attackStats = dynamic_cast<IAttackStats*>(unit.GetUnitStats());
}

void BaseAttack::Activate() {
    SetEnabled(true);
    _isAttackDisabled = false;
    SetTarget(nullptr);
    _nextAttackTime = Time::Now() + _initializeAttackTimeDelay;
    _targetMask = _unit->GetEnemyMask();
}

void BaseAttack::Deactivate() {
    SetEnabled(false);
    SetTarget(nullptr);
    StopAllRoutines();
}

void BaseAttack::SetTarget(IDamageable* target) {
    // The old subscription goes first, or the former target's end would clear the new one.
    _targetDisabled.Reset();
    _target = target;
    if (target && IsRunning()) _targetDisabled = target->OnDisableEvent.Add([this](IDamageable&) { SetTarget(nullptr); });
}

Vec2 BaseAttack::GetWayTo(const IDamageable& target) const {
    return Vec2(target.GetUnit().GetTransform().GetPosition()) - Vec2(GetTransform().GetPosition());
}

float BaseAttack::GetSqrAttackRange() const { return _attackStats ? _attackStats->GetSqrTotalAttackRange() : 0.0f; }

// Both sides are squared: with a range of 2, a target 1 across and 1 up gives 2 <= 4 and is in
// range.
bool BaseAttack::IsTargetInAttackRange() const {
    const IDamageable* target = _target.Get();
    return target && glm::length2(GetWayTo(*target)) <= GetSqrAttackRange();
}

bool BaseAttack::CanAttack() const {
    // In most frames it isn't time yet.
    if (!Time::IsDue(_nextAttackTime) || !IsRunning() || _isAttackDisabled || IsAttacking()) return false;
    if (!_canAttackWithoutTarget && !HasTarget()) return false;
    const IEffectable* effectable = _unit->GetEffectable();
    return !effectable || !HasAny(effectable->GetStatus(), Hindrances);
}

// With an interval of 2, an attack begun at 10 allows the next at 12, even if it lasted half a
// second. One that outlasts its interval still blocks the next through IsAttacking.
void BaseAttack::Attack() {
    if (!CanAttack()) return;
    // The interval runs from the start, beside the attack itself.
    _nextAttackTime = Time::Now() + (_attackStats ? _attackStats->GetTotalAttackInterval() : 0.0f);
    if (const IDamageable* target = GetTarget()) _unit->UpdateForward(target->GetUnit().GetTransform().GetPosition() - _unit->GetTransform().GetPosition());
    PrepareAttack();
    _attackRoutine = StartRoutine(AttackRoutine());
}

// The next attack time stays as it was, so stopping early doesn't bring the next attack forward.
void BaseAttack::StopAttack() { _attackRoutine.Stop(); }

void BaseAttack::PlayAttackAnimation() { _unit->GetAnimator().SetState(EAnimatorState::Attack); }
