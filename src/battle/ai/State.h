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

    void AddStateTransition(StateTransition<T> transition) { _transitions.push_back(std::move(transition)); }
    /// The first transition that wants a change has its way; the others aren't asked.
    int CheckStateTransition() const {
        for (const StateTransition<T>& transition : _transitions) {
            if (const int index = transition(_obj); index != NoTransition) return index;
        }
        return NoTransition;
    }

protected:
    T& _obj;

private:
    std::vector<StateTransition<T>> _transitions;
    int _stateIndex = 0;
};
