#pragma once

#include "battle/units/IUnitPart.h"
#include "engine/core/Math.h"

class IMovementAgent;

/// How a unit gets to where its controller wants it.
class IMovement : public IUnitPart {
public:
    virtual bool IsArrived() const = 0;
    virtual void SetDestination(Vec3 destination) = 0;
    virtual void ResetDestination() = 0;
    /// At once, without a way in between.
    virtual void SetPosition(Vec3 position) = 0;

    /// -1 without agents.
    virtual int GetHighestMovementOrder() const = 0;
    virtual void AddAgent(IMovementAgent& agent) = 0;
    virtual void RemoveAgent(IMovementAgent& agent) = 0;
};
