/*
 * Adds to an attack's stats what soul and awakening give, and names the authored fields for the
 * FieldVisitor. SoulTables resets the stats first and then calls AddValueTo, so these methods only
 * add. Soul counts in equal steps, while awakening looks its bonus up in a list.
 */
#include "game/souls/SoulStats.h"

#include "combat/objects/DoStats.h"
#include "combat/projectiles/LauncherStats.h"

void SoulDOStats::AddValueTo(DoStats& stats, int32_t soul) const {
    // With 2 per step, 3 consumed soul turn an authored count of 1 into 7.
    stats.spawnCount += spawnCount * soul;
    stats.lifeSpan += lifeSpan * float(soul);
    // A negative step shortens the interval.
    stats.damageInterval += damageInterval * float(soul);
    stats.damageScale += damageScale * float(soul);
}

void SoulDOStats::Fields(FieldVisitor& fields) {
    fields("spawnCount", spawnCount)("lifeSpan", lifeSpan)("damageInterval", damageInterval)("damageScale", damageScale);
}

void SoulLauncherStats::AddValueTo(LauncherStats& stats, int32_t soul) const {
    stats.projectileCount += projectileCount * soul;
    stats.lifeSpan += lifeSpan * float(soul);
    stats.projectileScale += projectileScale * float(soul);
    stats.damageScale += damageScale * float(soul);
}

void SoulLauncherStats::Fields(FieldVisitor& fields) {
    fields("projectileCount", projectileCount)("lifeSpan", lifeSpan)("projectileScale", projectileScale)("damageScale", damageScale);
}

void SoulMeteorStats::AddValueTo(DoStats& stats, int32_t soul) const { stats.damageScale += damageScale * float(soul); }
void SoulMeteorStats::Fields(FieldVisitor& fields) { fields("damageScale", damageScale); }

void SoulRushStats::Fields(FieldVisitor& fields) { fields("maxDash", maxDash); }

// Added once, not multiplied by the awakening as the soul bonus is by soul.
void AwakeningMeteorStats::AddValueTo(DoStats& stats, int32_t awakening) const { stats.damageScale += GetAtAwakening(damageScale, awakening); }
void AwakeningMeteorStats::Fields(FieldVisitor& fields) { fields("damageScale", damageScale); }
