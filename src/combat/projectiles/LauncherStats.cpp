/*
 * Hands the launcher numbers to a visitor by name, and adds what an awakening brings to a set of
 * base numbers.
 */
#include "combat/projectiles/LauncherStats.h"

#include "combat/damage/AwakeningTables.h"

void LauncherStats::Fields(FieldVisitor& fields) {
    fields("projectileCount", projectileCount)("launchInterval", launchInterval)("repeat", repeat)("repeatDelay", repeatDelay);
    fields("lifeSpan", lifeSpan)("damage", damage)("damageScale", damageScale)("projectileScale", projectileScale)("explodeOnHit", explodeOnHit);
}

void AwakeningLauncherStats::Fields(FieldVisitor& fields) {
    fields("projectileCount", projectileCount)("launchInterval", launchInterval)("repeat", repeat)("repeatDelay", repeatDelay);
    fields("lifeSpan", lifeSpan)("projectileScale", projectileScale)("damageScale", damageScale)("explodeOnHit", explodeOnHit);
}

// Adds in place, so a second call on the same stats counts the gains twice. A base of 1 projectile
// and a table value of 2 make 3. The damage has no table and stays as it is.
void AwakeningLauncherStats::AddValueTo(LauncherStats& stats, int32_t awakening) const {
    stats.projectileCount += GetAtAwakening(projectileCount, awakening);
    stats.launchInterval += GetAtAwakening(launchInterval, awakening);
    stats.repeat += GetAtAwakening(repeat, awakening);
    stats.repeatDelay += GetAtAwakening(repeatDelay, awakening);
    stats.lifeSpan += GetAtAwakening(lifeSpan, awakening);
    stats.projectileScale += GetAtAwakening(projectileScale, awakening);
    stats.damageScale += GetAtAwakening(damageScale, awakening);
    // This can only switch the flag on: false in the table leaves true as it was.
    stats.explodeOnHit |= GetAtAwakening(explodeOnHit, awakening);
}
