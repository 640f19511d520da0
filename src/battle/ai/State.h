#pragma once

#include <functional>
#include <utility>
#include <vector>

/// Names the state to change to, or NoTransition.
template <class T>
using StateTransition = std::function<int(T& obj)>;

inline constexpr int NoTransition = -1;

/// One of the things that an object may be at.
template <class T>
class State {
public:
    explicit State(T& obj) : _obj(obj) {}
    State(const State&) = delete;
    State& operator=(const State&) = delete;
    virtual ~State() = default;

    virtual void EnterState() {}
    virtual void ExitState() {}
    /// Once a frame.
    virtual void Tick() {}

    /// Its place in the machine; transitions name it by this.
    int GetStateIndex() const { return _stateIndex; }
    void SetStateIndex(int index) { _stateIndex = index; }

    void AddStateTransition(StateTransition<T> transition) {
        if (_transition) _otherTransitions.push_back(std::move(transition));
        else _transition = std::move(transition);
    }
    /// The first transition that wants a change has its way; the others aren't asked.
    int CheckStateTransition() const {
        if (!_transition) return NoTransition;
        if (const int index = _transition(_obj); index != NoTransition) return index;
        for (const StateTransition<T>& transition : _otherTransitions) {
            if (const int index = transition(_obj); index != NoTransition) return index;
        }
        return NoTransition;
    }

protected:
    T& _obj;

private:
    /// Few have more than one, and it is asked in every frame.
    StateTransition<T> _transition;
    std::vector<StateTransition<T>> _otherTransitions;
    int _stateIndex = 0;
};
