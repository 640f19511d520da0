/*
 * Holds what its projectiles are told and spawns them in repeated volleys. SetUnit must come
 * before any launch: it gives the target mask and damage processor, and the unit is needed to
 * spawn.
 */
#include "combat/projectiles/ProjectileLauncher.h"

#include "battle/game/Game.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/ProjectileLauncherGenerator.h"

ProjectileLauncher::ProjectileLauncher(const ProjectileLauncherGenerator& generator)
    : _generator(generator), _projectileSpawn(generator.GetProjectileSpawn()) {
    // A copy, so that changes to this launcher's stats leave the generator's data as it is.
    _args.launcherStats = generator.GetLauncherStats();
}

void ProjectileLauncher::SetUnit(WorldUnit& unit) {
    _unit = &unit;
    _args.unit = unit;
    _args.targetMask = unit.GetEnemyMask();
    const DamageProcessorGeneratorWrapper& damage = _generator.GetDamageProcessorGenerator();
    if (damage.HasGenerator()) _args.damageProcessor = damage.GenerateDamageProcessor(unit);
}

Vec3 ProjectileLauncher::GetLaunchPosition() const { return (_launchPoint ? *_launchPoint : _unit->GetObject()).GetTransform().GetPosition(); }

WorldGameEntity& ProjectileLauncher::SpawnProjectile(Vec3 position) { return _unit->GetGame()->SpawnGameEntity(_projectileSpawn, position, &_args); }

Routine ProjectileLauncher::LaunchRoutine() {
    for (int32_t i = 0; i < GetLauncherStats().repeat; ++i) {
        // Repeat 3 with a delay of 0.5 pauses twice, 1.0 second in all.
        if (i > 0) co_await Seconds(GetLauncherStats().repeatDelay);
        co_await LaunchOneShotRoutine();
    }
}
