/*
 * Turns a unit's states into animator parameters: standing and walking set a float, while the
 * other states fire a trigger.
 */
#include "battle/graphics/AnimatorWrapper.h"

#include "engine/animation/Animator.h"
#include "engine/core/EnumNames.h"
#include "engine/scene/SceneObject.h"

void AnimatorWrapper::OnCreate() { _animator = GetObject().GetComponentBelow<Animator>(); }

void AnimatorWrapper::Activate() {
    SetEnabled(true);
    if (_animator) _animator->SetEnabled(true);
}

void AnimatorWrapper::Deactivate() {
    SetEnabled(false);
    if (_animator) _animator->SetEnabled(false);
}

void AnimatorWrapper::SetState(EAnimatorState state) {
    // Noted even where no animator was found, so that GetState still answers with the last wish.
    _currentState = state;
    if (!_animator) return;
    switch (state) {
    case EAnimatorState::Idle: _animator->SetFloat("MoveSpeed", 0.0f); break;
    // Move and Idle share this one parameter: from walking to standing it goes from 10 to 0, and
    // no trigger fires.
    case EAnimatorState::Move: _animator->SetFloat("MoveSpeed", 10.0f); break;
    // The triggers are called like the states.
    default: _animator->SetTrigger(EnumName(state)); break;
    }
}

void AnimatorWrapper::SetLoop(std::string_view name, bool isLooping) {
    if (_animator) _animator->SetBool(name, isLooping);
}
