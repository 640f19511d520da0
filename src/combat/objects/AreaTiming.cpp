/*
 * Turns delays into moments on the clock, which the queries compare with now; an infinite moment
 * never comes.
 */
#include "combat/objects/AreaTiming.h"

#include "engine/core/Time.h"

void AreaTiming::Begin(float damageDelay, float duration) {
    // Without a delay, the first hit still waits one fixed step.
    _nextDamageTime = Time::Now() + (damageDelay > 0.0f ? double(damageDelay) : Time::FixedStep);
    _despawnTime = duration > 0.0f ? Time::Now() + duration : Never;
}

void AreaTiming::SetNext(float interval) { _nextDamageTime = interval > 0.0f ? Time::Now() + interval : Never; }

bool AreaTiming::IsDamageDue() const { return Time::IsPast(_nextDamageTime); }
bool AreaTiming::IsOver() const { return Time::IsPast(_despawnTime); }
