#include "engine/animation/AnimatorController.h"

#include "engine/core/Fields.h"

void AnimatorController::Condition::Fields(FieldVisitor& fields) { fields("parameter", parameter)("is", test)("value", value); }
void AnimatorController::Transition::Fields(FieldVisitor& fields) { fields("from", from)("to", to)("when", when); }
void AnimatorController::State::Fields(FieldVisitor& fields) { fields("motion", motion)("then", then)("isHeld", isHeld); }
void AnimatorController::Fields(FieldVisitor& fields) { fields("states", _states)("transitions", _transitions); }

void AnimatorController::OnFieldsRead() {
    if (_states.empty()) throw ReadError("states: there are none");
    const auto check = [this](const std::string& state) {
        if (!state.empty() && !_states.Contains(state)) throw ReadError("there is no state \"" + state + "\"");
    };
    for (const auto& [name, state] : _states) check(state.then);
    for (const Transition& transition : _transitions) {
        check(transition.from);
        if (transition.to.empty() || transition.when.empty()) throw ReadError("a transition needs a state to go to and a reason");
        check(transition.to);
    }
}
