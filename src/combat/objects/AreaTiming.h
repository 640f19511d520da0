#pragma once

#include <limits>

/// When something on the field hits next, and when it is over.
class AreaTiming {
public:
    /// Nothing happens in the moment of its birth.
    void Begin(float damageDelay, float duration);
    /// The next hit, or none.
    void SetNext(float interval);

    bool IsDamageDue() const;
    bool IsOver() const;

private:
    static constexpr double Never = std::numeric_limits<double>::infinity();

    double _nextDamageTime = Never;
    double _despawnTime = Never;
};
