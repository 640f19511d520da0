/*
 * Walks through the states of an AnimatorController and plays the motion of the state it arrives
 * at. There are two ways on: SetFloat, when a changed parameter makes a transition hold, and the
 * end of a motion, when the state names a successor. Both go through Enter. The parameters are
 * plain floats, in the order of the controller's own list.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

void Animator::Fields(FieldVisitor& fields) { fields("controller", _controller); }

void Animator::OnCreate() {
    _skeleton = GetObject().GetComponentBelow<SkeletonAnimation>();
    if (_controller) _parameters.resize(_controller->GetParameters().size());
}

void Animator::OnEnable() {
    if (!_controller || !_skeleton) return;
    std::fill(_parameters.begin(), _parameters.end(), 0.0f);
    // The subscription also tells SetFloat that the animator is enabled. Without a controller or a
    // skeleton it stays empty, and Enter is not reached.
    _onMotionEnded = _skeleton->OnMotionEndedEvent.Add([this] { OnMotionEnded(); });
    _skeleton->SetPaused(false);
    Enter(0);
}

void Animator::OnDisable() {
    _onMotionEnded.Reset();
    if (_skeleton) _skeleton->SetPaused(true);
}

size_t Animator::FindParameter(std::string_view name) const {
    // Also covers a missing controller, which must not be asked. The callers compare the 0 with a
    // size of 0 and take it as not found.
    if (_parameters.empty()) return 0;
    const std::vector<std::string>& names = _controller->GetParameters();
    return std::find(names.begin(), names.end(), name) - names.begin();
}

float Animator::GetFloat(std::string_view parameter) const {
    const size_t index = FindParameter(parameter);
    return index < _parameters.size() ? _parameters[index] : 0.0f;
}

void Animator::SetFloat(std::string_view parameter, float value) {
    const size_t index = FindParameter(parameter);
    if (index >= _parameters.size() || _parameters[index] == value) return;
    _parameters[index] = value;
    // Enter plays a motion in any case, so it is called only if a transition leads on; otherwise
    // each change of value would start the motion anew. Values set while disabled are kept, but
    // OnEnable clears them.
    if (_onMotionEnded && FindTransition()) Enter(_state);
}

void Animator::OnMotionEnded() {
    const AnimatorController::State& state = GetStateEntry().second;
    // An empty name has no usable index, so it has to be checked before thenIndex is used.
    if (!state.then.empty()) Enter(state.thenIndex);
}

/// Goes on to where the transitions lead from this state, and plays only what stands at the end of the way.
void Animator::Enter(size_t state) {
    _state = state;
    // Rules that lead in a circle are an author's mistake that shouldn't stop the game.
    for (size_t i = 0; i < _controller->GetStates().size(); ++i) {
        const AnimatorController::Transition* transition = FindTransition();
        if (!transition) break;
        for (const AnimatorController::Condition& condition : transition->when) {
            // Triggers are used up at once, or the same transition could hold again in the next
            // round. In the controller's example, a strike that ends with MoveSpeed at 1 enters
            // Idle, goes on to Move and plays only "walk".
            if (condition.test == AnimatorController::ETest::Triggered) _parameters[condition.parameterIndex] = 0.0f;
        }
        _state = transition->toIndex;
    }
    _skeleton->Play(GetStateEntry().second.motion);
}

const AnimatorController::Transition* Animator::FindTransition() const {
    using ETest = AnimatorController::ETest;
    const auto holds = [this](const AnimatorController::Condition& condition) {
        const float value = _parameters[condition.parameterIndex];
        switch (condition.test) {
            case ETest::Triggered:
            case ETest::On: return value != 0.0f;
            case ETest::Off: return value == 0.0f;
            case ETest::Above: return value > condition.value;
            case ETest::Below: return value < condition.value;
        }
        return false;
    };
    const bool isHeld = GetStateEntry().second.isHeld;
    for (const AnimatorController::Transition& transition : _controller->GetTransitions()) {
        // Rules without a start apply unless the state is held, the others only in their own
        // state. The first that holds wins, so their order in the file is their rank.
        if (transition.from.empty() ? isHeld : transition.fromIndex != _state) continue;
        if (std::all_of(transition.when.begin(), transition.when.end(), holds)) return &transition;
    }
    return nullptr;
}
