#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"

#include <string>
#include <string_view>
#include <vector>

/// Which motions a figure goes through, and what leads from one to the next:
///
///     "states": { "Idle": { "motion": "idle" }, "Move": { "motion": "walk" }, "Attack": { "motion": "strike", "then": "Idle" } },
///     "transitions": [ { "to": "Attack", "when": [ { "parameter": "Attack" } ] },
///                      { "from": "Idle", "to": "Move", "when": [ { "parameter": "MoveSpeed", "is": "Above", "value": 0.1 } ] } ]
///
/// It begins with the first state.
class AnimatorController final : public Asset {
public:
    enum class ETest {
        /// A trigger, used up by the transition.
        Triggered,
        On,
        Off,
        Above,
        Below,
    };

    struct Condition {
        std::string parameter;
        ETest test = ETest::Triggered;
        float value = 0.0f;

        void Fields(FieldVisitor& fields);
    };
    struct Transition {
        /// Empty: from every state that isn't held.
        std::string from;
        std::string to;
        std::vector<Condition> when;

        void Fields(FieldVisitor& fields);
    };
    struct State {
        std::string motion;
        /// Where it returns to by itself once the motion has ended.
        std::string then;
        /// Only transitions that name this state lead out of it.
        bool isHeld = false;

        void Fields(FieldVisitor& fields);
    };

    const OrderedMap<std::string, State>& GetStates() const { return _states; }
    const std::vector<Transition>& GetTransitions() const { return _transitions; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    OrderedMap<std::string, State> _states;
    std::vector<Transition> _transitions;
};
