#pragma once

#include "battle/ai/State.h"
#include "engine/assets/Asset.h"

#include <memory>

/// Leads one object through its states. It begins with the first that was added.
template <class T>
class StateMachineT {
public:
    /// Makes the state and gives it back, for the transitions that ask it.
    template <class S, class... Args>
    S& AddState(Args&&... args) {
        auto state = std::make_unique<S>(std::forward<Args>(args)...);
        S& added = *state;
        added.SetStateIndex(static_cast<int>(_states.size()));
        _states.push_back(std::move(state));
        return added;
    }

    /// To the one that it is in already, too: that is left and entered again. Throws when there is no such state.
    void ChangeState(int index) {
        State<T>& next = *_states.at(static_cast<size_t>(index));
        if (_currentState) _currentState->ExitState();
        _currentState = &next;
        next.EnterState();
    }

    /// Begins anew; the state that it was in isn't left.
    void Activate() {
        _currentState = nullptr;
        ChangeState(0);
    }
    void Deactivate() {}

    /// At most one change in a frame, and the new state has its tick at once.
    void Tick() {
        if (const int index = _currentState->CheckStateTransition(); index != NoTransition) ChangeState(index);
        _currentState->Tick();
    }

private:
    std::vector<std::unique_ptr<State<T>>> _states;
    State<T>* _currentState = nullptr;
};

/// The data of a mind: makes a machine for each object that gets one.
template <class T>
class StateMachineGeneratorT : public Asset {
public:
    virtual std::unique_ptr<StateMachineT<T>> GenerateStateMachine(T& obj) const = 0;
};
