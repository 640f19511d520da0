/*
 * Looks up each table at the same awakening and adds the result to the matching number of the
 * stats.
 */
#include "combat/objects/AwakeningDOStats.h"

#include "combat/damage/AwakeningTables.h"
#include "combat/objects/DoStats.h"

void AwakeningDOStats::Fields(FieldVisitor& fields) {
    fields("spawnCount", spawnCount)("spawnInterval", spawnInterval)("repeat", repeat)("repeatDelay", repeatDelay);
    fields("lifeSpan", lifeSpan)("damageInterval", damageInterval)("damageScale", damageScale)("damageMultiplier", damageMultiplier);
}

// Changes the stats in place, so a second call on the same ones adds everything again: a
// spawnCount of 3 with a step of 2 becomes 5, then 7.
void AwakeningDOStats::AddValueTo(DoStats& stats, int32_t awakening) const {
    stats.spawnCount += GetAtAwakening(spawnCount, awakening);
    stats.spawnInterval += GetAtAwakening(spawnInterval, awakening);
    stats.repeat += GetAtAwakening(repeat, awakening);
    stats.repeatDelay += GetAtAwakening(repeatDelay, awakening);
    stats.lifeSpan += GetAtAwakening(lifeSpan, awakening);
    stats.damageInterval += GetAtAwakening(damageInterval, awakening);
    // Added like the rest, not multiplied: a scale of 1 and a step of 0.5 give 1.5.
    stats.damageScale += GetAtAwakening(damageScale, awakening);
    stats.damageMultiplier += GetAtAwakening(damageMultiplier, awakening);
}
