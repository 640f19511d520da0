/*
 * Stands in where a movement is required: orders, positions and agents are ignored, and just the
 * component's enabled state changes.
 */
#pragma once

#include "battle/units/IMovement.h"
#include "engine/scene/Component.h"

/// That of a unit that never moves.
class EmptyMovement final : public Component, public IMovement {
public:
    void Initialize(WorldUnit&) override {}
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    // Stays false even after SetDestination, so whoever waits here for an arrival waits in vain.
    bool IsArrived() const override { return false; }
    void SetDestination(Vec3) override {}
    void ResetDestination() override {}
    void SetPosition(Vec3) override {}

    int GetHighestMovementOrder() const override { return -1; }
    void AddAgent(IMovementAgent&) override {}
    void RemoveAgent(IMovementAgent&) override {}
};
