#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/units/IUnitController.h"
#include "engine/scene/SceneObject.h"

#include <stdexcept>

/// The mind of a unit of one class: a state machine that is made anew for each of its lives.
template <class Unit>
class UnitAI : public Component, public IUnitController {
public:
    void Initialize(WorldUnit& unit) override {
        auto& own = dynamic_cast<Unit&>(unit);
        // States lead these without asking whether they are there.
        if (!own.GetMovement() || !own.GetAttackable()) throw std::logic_error("A unit with a mind needs a movement and an attack, if only empty ones: " + GetObject().GetName());
        EndMachine();
        _stateMachine = GenerateStateMachine(own);
    }
    void Destroy() override { EndMachine(); }

    void Activate() override {
        SetEnabled(true);
        const Thinking thinking(*this);
        if (_stateMachine) _stateMachine->Activate();
    }
    void Deactivate() override {
        SetEnabled(false);
        if (_stateMachine) _stateMachine->Deactivate();
    }

    void OnUpdate() override {
        const Thinking thinking(*this);
        if (_stateMachine) _stateMachine->Tick();
    }

protected:
    virtual std::unique_ptr<StateMachineT<Unit>> GenerateStateMachine(Unit& unit) const = 0;

private:
    /// What the unit does may be its end, and then its machine's: that one stays until it has nothing more to do.
    class Thinking {
    public:
        explicit Thinking(UnitAI& ai) : _ai(ai) { ++_ai._thoughts; }
        ~Thinking() {
            if (--_ai._thoughts == 0 && !_ai._endedMachines.empty()) _ai._endedMachines.clear();
        }
        Thinking(const Thinking&) = delete;
        Thinking& operator=(const Thinking&) = delete;

    private:
        UnitAI& _ai;
    };

    void EndMachine() {
        if (_thoughts > 0 && _stateMachine) _endedMachines.push_back(std::move(_stateMachine));
        _stateMachine.reset();
    }

    std::unique_ptr<StateMachineT<Unit>> _stateMachine;
    std::vector<std::unique_ptr<StateMachineT<Unit>>> _endedMachines;
    int _thoughts = 0;
};
