#pragma once

/// What moves a unit in place of its own will: a stun, a push, fear. The implementing object has a Lifetime.
class IMovementAgent {
public:
    virtual ~IMovementAgent() = default;

    /// The agent of the highest order moves the unit.
    virtual int GetAgentOrder() const = 0;
    virtual void Move() = 0;
};
