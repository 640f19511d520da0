#pragma once

#include "battle/ai/State.h"
#include "battle/units/IAttack.h"
#include "battle/units/IMovement.h"
#include "engine/scene/SceneObject.h"

/// A state of a unit: it works through the unit's movement and attack.
template <class Unit>
class UnitState : public State<Unit> {
public:
    using State<Unit>::State;

protected:
    IMovement& GetMovement() const { return *this->_obj.GetMovement(); }
    IAttack& GetAttack() const { return *this->_obj.GetAttackable(); }
    Vec3 GetPosition() const { return this->_obj.GetTransform().GetPosition(); }
};

/// Stands.
template <class Unit>
class UnitIdleState final : public UnitState<Unit> {
public:
    using UnitState<Unit>::UnitState;
};

/// Strikes whenever it may.
template <class Unit>
class UnitAttackState final : public UnitState<Unit> {
public:
    using UnitState<Unit>::UnitState;
    void Tick() override { this->GetAttack().Attack(); }
};

/// Goes somewhere, and from there to the next place.
template <class Unit>
class UnitWalkState : public UnitState<Unit> {
public:
    using UnitState<Unit>::UnitState;

    void EnterState() override { UpdateDestination(); }
    void Tick() override {
        if (this->GetMovement().IsArrived()) UpdateDestination();
    }
    void ExitState() override { this->GetMovement().ResetDestination(); }

    virtual void UpdateDestination() = 0;
};
