/*
 * Binds the spawn, stats and damage processor that launchers take from their generator.
 */
#include "combat/projectiles/ProjectileLauncherGenerator.h"

void ProjectileLauncherGenerator::Fields(FieldVisitor& fields) {
    fields("projectileSpawn", _projectileSpawn)("launcherStats", _launcherStats)("damageProcessorGenerator", _damageProcessorGenerator);
}
