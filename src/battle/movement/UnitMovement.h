#pragma once

#include "battle/movement/BaseMovement.h"

/// Walks straight to where it is to go, and stands while the unit strikes.
class UnitMovement : public BaseMovement {
public:
    void SetDestination(Vec3 destination) override;
    void ResetDestination() override;

    void OnUpdate() override;

protected:
    bool CanMove() const override;
    void Arrived() override;

    /// One frame of its own will.
    virtual void HandleMove();
    /// A step on this way, which it never goes past.
    void Move(Vec3 way);
};
