/*
 * Reads states and transitions, then replaces each name by an index so that an Animator needn't
 * compare strings while it looks for a transition. OnFieldsRead has to run after the fields are
 * read and before the indexes are used.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/core/Fields.h"

#include <algorithm>

void AnimatorController::Condition::Fields(FieldVisitor& fields) { fields("parameter", parameter)("is", test)("value", value); }
void AnimatorController::Transition::Fields(FieldVisitor& fields) { fields("from", from)("to", to)("when", when); }
void AnimatorController::State::Fields(FieldVisitor& fields) { fields("motion", motion)("then", then)("isHeld", isHeld); }
void AnimatorController::Fields(FieldVisitor& fields) { fields("states", _states)("transitions", _transitions); }

void AnimatorController::OnFieldsRead() {
    if (_states.empty()) throw ReadError("states: there are none");
    const auto find = [this](const std::string& name) {
        const auto found = std::find_if(_states.begin(), _states.end(), [&](const auto& entry) { return entry.first == name; });
        if (!name.empty() && found == _states.end()) throw ReadError("there is no state \"" + name + "\"");
        // An empty name passes without an error and gives the index past the last state, unless a
        // state has an empty name. Users of thenIndex and fromIndex therefore check the name
        // first.
        return size_t(found - _states.begin());
    };
    for (auto& [name, state] : _states) state.thenIndex = find(state.then);
    _parameters.clear();
    for (Transition& transition : _transitions) {
        transition.fromIndex = find(transition.from);
        // Without a condition a transition would hold at all times, as a test of all of none is
        // true.
        if (transition.to.empty() || transition.when.empty()) throw ReadError("a transition needs a state to go to and a reason");
        transition.toIndex = find(transition.to);
        for (Condition& condition : transition.when) {
            const auto known = std::find(_parameters.begin(), _parameters.end(), condition.parameter);
            // The index is taken before push_back, which may move the list and spoil the iterator.
            // A new name gets the next free place: in the example of the header, "Attack" is 0 and
            // "MoveSpeed" is 1.
            condition.parameterIndex = known - _parameters.begin();
            if (known == _parameters.end()) _parameters.push_back(condition.parameter);
        }
    }
}
