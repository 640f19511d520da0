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
/// It begins with the first state. Whatever the file names is also found by its index: thousands of figures ask at once.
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
        size_t parameterIndex = 0;

        void Fields(FieldVisitor& fields);
    };
    struct Transition {
        /// Empty: from every state that isn't held.
        std::string from;
        std::string to;
        std::vector<Condition> when;
        size_t fromIndex = 0;
        size_t toIndex = 0;

        void Fields(FieldVisitor& fields);
    };
    struct State {
        std::string motion;
        /// Where it returns to by itself once the motion has ended.
        std::string then;
        /// Only transitions that name this state lead out of it.
        bool isHeld = false;
        size_t thenIndex = 0;

        void Fields(FieldVisitor& fields);
    };

    const OrderedMap<std::string, State>& GetStates() const { return _states; }
    const std::vector<Transition>& GetTransitions() const { return _transitions; }
    /// All that conditions ask for.
    const std::vector<std::string>& GetParameters() const { return _parameters; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    OrderedMap<std::string, State> _states;
    std::vector<Transition> _transitions;
    std::vector<std::string> _parameters;
};
