#include "engine/animation/Animator.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

void Animator::Fields(FieldVisitor& fields) { fields("controller", _controller); }

void Animator::OnCreate() {
    _skeleton = GetObject().GetComponentBelow<SkeletonAnimation>();
    if (!_controller) return;
    for (const AnimatorController::Transition& transition : _controller->GetTransitions()) {
        for (const AnimatorController::Condition& condition : transition.when) _parameters[condition.parameter] = 0.0f;
    }
}

void Animator::OnEnable() {
    if (!_controller || !_skeleton) return;
    for (auto& [name, value] : _parameters) value = 0.0f;
    _onMotionEnded = _skeleton->OnMotionEndedEvent.Add([this] { OnMotionEnded(); });
    _skeleton->SetPaused(false);
    Enter(_controller->GetStates().begin()->first);
}

void Animator::OnDisable() {
    _onMotionEnded.Reset();
    if (_skeleton) _skeleton->SetPaused(true);
}

float Animator::GetFloat(std::string_view parameter) const {
    const float* value = _parameters.Find(std::string(parameter));
    return value ? *value : 0.0f;
}

void Animator::SetFloat(std::string_view parameter, float value) {
    float* known = _parameters.Find(std::string(parameter));
    if (!known || *known == value) return;
    *known = value;
    if (_onMotionEnded && FindTransition()) Enter(_state);
}

void Animator::OnMotionEnded() {
    const std::string then = _controller->GetStates().At(_state).then;
    if (!then.empty()) Enter(then);
}

/// Goes on to where the transitions lead from this state, and plays only what stands at the end of the way.
void Animator::Enter(std::string_view state) {
    _state = state;
    // Rules that lead in a circle are an author's mistake that shouldn't stop the game.
    for (size_t i = 0; i < _controller->GetStates().size(); ++i) {
        const AnimatorController::Transition* transition = FindTransition();
        if (!transition) break;
        for (const AnimatorController::Condition& condition : transition->when) {
            if (condition.test == AnimatorController::ETest::Triggered) _parameters[condition.parameter] = 0.0f;
        }
        _state = transition->to;
    }
    _skeleton->Play(_controller->GetStates().At(_state).motion);
}

const AnimatorController::Transition* Animator::FindTransition() const {
    using ETest = AnimatorController::ETest;
    const auto holds = [this](const AnimatorController::Condition& condition) {
        const float value = GetFloat(condition.parameter);
        switch (condition.test) {
            case ETest::Triggered:
            case ETest::On: return value != 0.0f;
            case ETest::Off: return value == 0.0f;
            case ETest::Above: return value > condition.value;
            case ETest::Below: return value < condition.value;
        }
        return false;
    };
    const bool isHeld = _controller->GetStates().At(_state).isHeld;
    for (const AnimatorController::Transition& transition : _controller->GetTransitions()) {
        if (transition.from.empty() ? isHeld : transition.from != _state) continue;
        if (std::all_of(transition.when.begin(), transition.when.end(), holds)) return &transition;
    }
    return nullptr;
}
