/*
 * Adds a dash to the following of a target: a straight move that ends _passingDistance beyond it.
 * HandleMove continues a running dash, tries a new one once the cooldown is over, and otherwise
 * leaves the unit to the ordinary following. StartDash fixes direction, speed, end and finish
 * time, and DashMove keeps to them even if the target moves on. Deactivate ends the dash together
 * with its effect.
 */
#include "battle/movement/DashMovement.h"

#include "battle/effects/IEffectable.h"
#include "battle/effects/VFX.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"
#include "framework/TransformExtension.h"

#include <glm/geometric.hpp>

static constexpr EEffectStatus HeldFast = EEffectStatus::Stun | EEffectStatus::Freeze | EEffectStatus::Root | EEffectStatus::Rush;

void DashMovement::Fields(FieldVisitor& fields) {
    UnitFollowMovement::Fields(fields);
    fields("dashCooldownTime", _dashCooldownTime)("dashSpeed", _dashSpeed)("passingDistance", _passingDistance);
    fields("minDashDistance", _minDashDistance)("maxDashDistance", _maxDashDistance)("dashPoint", _dashPoint)("dashVFXSpawn", _dashVFXSpawn);
}

void DashMovement::Initialize(WorldUnit& unit) {
    UnitFollowMovement::Initialize(unit);
    _nextDashTime = 0.0;
}

void DashMovement::Deactivate() {
    UnitFollowMovement::Deactivate();
    FinishDash();
}

bool DashMovement::CanMove() const {
    const IEffectable* effectable = GetUnit().GetEffectable();
    return UnitFollowMovement::CanMove() && !(effectable && HasAny(effectable->GetStatus(), HeldFast));
}

bool DashMovement::IsTimeToDash() const { return Time::IsPast(_nextDashTime); }

void DashMovement::HandleMove() {
    if (!CanMove()) return;
    if (_isDash) DashMove();
    else if (!IsTimeToDash() || !TryDash()) UnitFollowMovement::HandleMove();
}

bool DashMovement::TryDash() {
    const IAttack* attack = GetUnit().GetAttackable();
    const IDamageable* target = attack ? attack->GetTarget() : nullptr;
    if (!target) return false;
    const Vec2 place = target->GetUnit().GetTransform().GetPosition();
    const Vec2 way = place - Vec2(GetPosition());
    const float distance = glm::length(way);
    // Both limits are exclusive. With a minimum of 0 or more, a distance of 0 also ends here,
    // before the division below.
    if (distance <= _minDashDistance || distance >= _maxDashDistance) return false;
    // The end lies on the line through the target: one that is 4 away, with a passing distance of
    // 1, makes a dash of 5.
    StartDash(place + way / distance * _passingDistance);
    // StartDash may decline, so its flag is the answer.
    return _isDash;
}

void DashMovement::StartDash(Vec2 dashPoint) {
    const Vec2 way = dashPoint - Vec2(GetPosition());
    const float length = glm::length(way);
    // A dash of no length has no direction, and one without speed no end.
    if (length <= 0.0f || _dashSpeed <= 0.0f) return;
    _isDash = true;
    // The cooldown counts from the start of the dash, not from its end.
    _nextDashTime = Time::Now() + _dashCooldownTime;
    // A length of 5 at speed 10 takes 0.5 s.
    _dashFinishTime = Time::Now() + length / _dashSpeed;
    _dashMoveDir = Vec3(way / length * _dashSpeed, 0.0f);
    _dashEnd = dashPoint;
    GetUnit().UpdateForward(_dashMoveDir);
    if (const Ref<VFX> vfx = VFX::Spawn(_dashVFXSpawn, VFX::EKind::Decoration)) {
        _dashVFX = vfx.Get();
        TransformExtension::SetParentAndResetPosRot(vfx->GetObject(), _dashPoint.Get());
    }
}

void DashMovement::DashMove() {
    const Vec3 way = _dashMoveDir * Time::Delta();
    const Vec3 rest = Vec3(_dashEnd, GetPosition().z) - GetPosition();
    // The last step is cut to what remains, so a long frame doesn't overshoot: at speed 10 and 0.1
    // s a step is 1, but with 0.3 left the unit moves 0.3.
    GetTransform().SetPosition(GetPosition() + (glm::dot(rest, rest) < glm::dot(way, way) ? rest : way));
    if (Time::IsPast(_dashFinishTime)) FinishDash();
}

// Deactivate also calls this when no dash is running; without an effect there is nothing to
// destroy.
void DashMovement::FinishDash() {
    _isDash = false;
    if (VFX* vfx = _dashVFX.Get()) vfx->Destroy();
    _dashVFX = {};
}
