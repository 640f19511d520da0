/*
 * Sets rotation and mirroring of the figure at the first update after each enabling, from the
 * angle that its own object has by then.
 */
#include "combat/skills/SkillAnimator.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

void SkillAnimator::Fields(FieldVisitor& fields) { fields("animator", _animator)("doFlip", _doFlip)("fixedRotation", _fixedRotation); }

void SkillAnimator::OnCreate() {
    if (_animator) _authoredScale = _animator->GetTransform().GetLocalScale();
}

void SkillAnimator::OnUpdate() {
    if (_updated || !_animator) return;
    _updated = true;
    Transform& figure = _animator->GetTransform();
    if (_fixedRotation) figure.SetRotation(DefaultRotation);
    if (!_doFlip) return;
    const float angle = GetTransform().GetAngles().z;
    // An angle of 180 mirrors x, 45 leaves it; exactly 90 and 270 count as forward.
    const bool looksBack = angle > 90.0f && angle < 270.0f;
    // From the scale kept in OnCreate, or a second mirroring would undo the first.
    figure.SetLocalScale(_authoredScale * Vec3(looksBack ? -1.0f : 1.0f, 1.0f, 1.0f));
}
