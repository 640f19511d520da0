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
        _stateMachine = GenerateStateMachine(own);
    }
    void Destroy() override { _stateMachine.reset(); }

    void Activate() override {
        SetEnabled(true);
        if (const auto machine = _stateMachine) machine->Activate();
    }
    void Deactivate() override {
        SetEnabled(false);
        if (_stateMachine) _stateMachine->Deactivate();
    }

    void OnUpdate() override {
        // What the unit does may be its end, and then this machine's.
        if (const auto machine = _stateMachine) machine->Tick();
    }

protected:
    virtual std::unique_ptr<StateMachineT<Unit>> GenerateStateMachine(Unit& unit) const = 0;

private:
    std::shared_ptr<StateMachineT<Unit>> _stateMachine;
};
