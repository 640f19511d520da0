/*
 * Maps a unit's states to motions of a skeleton: idle and move are looped, the others play once.
 * During an attack a wish to stand or walk is noted in _isMoving, and the end of the motion starts
 * the matching loop. Play drops the subscription to that end, so that a later motion's end isn't
 * taken for the attack's.
 */
#include "battle/graphics/SkeletonAnimator.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/SceneObject.h"

void SkeletonAnimator::Fields(FieldVisitor& fields) {
    fields("idle", _idle)("move", _move)("attack", _attack)("appear", _appear)("disappear", _disappear)("skill", _skill)("skeletonAnimation", _skeletonAnimation);
}

void SkeletonAnimator::OnCreate() {
    if (!_skeletonAnimation) _skeletonAnimation = GetObject().GetComponentBelow<SkeletonAnimation>();
}

void SkeletonAnimator::Initialize(WorldUnit&) {
    _attackEnded.Reset();
    // Its last life may have ended in an attack.
    _currentState = EAnimatorState::Idle;
    // Goes through SetState so that the idle motion really starts and _isMoving is cleared.
    SetState(EAnimatorState::Idle);
}

void SkeletonAnimator::Activate() {
    SetEnabled(true);
    if (_skeletonAnimation) _skeletonAnimation->SetPaused(false);
}

void SkeletonAnimator::Deactivate() {
    SetEnabled(false);
    if (_skeletonAnimation) _skeletonAnimation->SetPaused(true);
}

void SkeletonAnimator::Play(const std::string& motion, bool isLooped) {
    if (!_skeletonAnimation || motion.empty()) return;
    _attackEnded.Reset();
    _skeletonAnimation->Play(motion, isLooped);
}

void SkeletonAnimator::SetState(EAnimatorState state) {
    const bool isAttacking = _currentState == EAnimatorState::Attack;
    switch (state) {
    case EAnimatorState::Idle:
    case EAnimatorState::Move:
        _isMoving = state == EAnimatorState::Move;
        // The first wish during an attack plays nothing, but the state leaves Attack below. A
        // second one therefore does play, and cuts the motion.
        if (!isAttacking) Play(_isMoving ? _move : _idle, true);
        break;
    case EAnimatorState::Attack:
        Play(_attack, false);
        // Subscribed after Play, which resets _attackEnded: the other way round, the end of the
        // attack would go unheard.
        if (_skeletonAnimation) _attackEnded = _skeletonAnimation->OnMotionEndedEvent.Add([this] { OnAttackEnded(); });
        break;
    case EAnimatorState::Appear: Play(_appear, false); break;
    case EAnimatorState::Disappear: Play(_disappear, false); break;
    case EAnimatorState::Skill: Play(_skill, false); break;
    // It has no motions for these.
    case EAnimatorState::Dead:
    // Returning here keeps the state and the running motion as they were.
    case EAnimatorState::Revival: return;
    }
    _currentState = state;
}

void SkeletonAnimator::OnAttackEnded() {
    const EAnimatorState next = _isMoving ? EAnimatorState::Move : EAnimatorState::Idle;
    // Attack has to be left first, or SetState would only note the wish and the loop wouldn't
    // start.
    _currentState = next;
    SetState(next);
}
