/*
 * Walks its target toward the caster, looking up the goal anew in each Move before it takes a
 * step.
 */
#include "combat/effects/CharmEffect.h"

#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"

#include <glm/geometric.hpp>

void CharmEffect::SetTarget(IEffectable& target) {
    MovementEffect::SetTarget(target);
    // The first goal is its own place, so that a target whose caster is already gone stands still
    // and doesn't set off for the origin.
    _targetPoint = GetPlace();
    UpdateTargetPoint();
}

void CharmEffect::UpdateTargetPoint() {
    if (const WorldUnit* caster = GetCaster()) _targetPoint = caster->GetTransform().GetPosition();
}

void CharmEffect::Move() {
    UpdateTargetPoint();
    const Vec2 way = _targetPoint - Vec2(GetPlace());
    if (glm::length(way) > DISTANCE) MoveBy(Vec3(Normalized(way) * SPEED, 0.0f));
    Show(EAnimatorState::Move);
}
