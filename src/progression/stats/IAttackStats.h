#pragma once

/// What an attack asks of its unit's stat block.
class IAttackStats {
public:
    virtual ~IAttackStats() = default;

    virtual float GetTotalAttackRange() const = 0;
    /// Seconds from one attack to the next.
    virtual float GetTotalAttackInterval() const = 0;
    virtual float GetSqrTotalAttackRange() const = 0;
};
