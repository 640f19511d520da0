#pragma once

#include "combat/projectiles/IProjectileLauncher.h"
#include "combat/projectiles/ProjectileInitializationArgs.h"
#include "framework/entities/EntitySpawn.h"

class IDamageable;
class ProjectileLauncherGenerator;

/// Base of the launchers: it repeats its volleys, and spawns what they consist of. A launcher has no memory of a volley
/// beside its routine, so that two may overlap.
class ProjectileLauncher : public IProjectileLauncher {
public:
    explicit ProjectileLauncher(const ProjectileLauncherGenerator& generator);

    void SetProjectileSpawn(const EntitySpawn& projectileSpawn) override { _projectileSpawn = projectileSpawn; }
    ProjectileInitializationArgs& GetProjectileInitializationArgs() override { return _args; }
    void SetLaunchPoint(SceneObject* launchPoint) override { _launchPoint = launchPoint; }
    WorldUnit& GetUnit() const override { return *_unit; }
    void SetUnit(WorldUnit& unit) override;
    Routine LaunchRoutine() override;

    LauncherStats& GetLauncherStats() { return *_args.launcherStats; }
    /// Where it shoots at from now on; none leaves it as it is. Some look for their targets themselves.
    virtual void AimAt(IDamageable* target) {}

protected:
    /// One volley.
    virtual Routine LaunchOneShotRoutine() = 0;

    SceneObject* GetLaunchPoint() const { return _launchPoint.Get(); }
    Vec3 GetLaunchPosition() const;
    /// Throws when its data names another kind of projectile.
    template <class Projectile>
    Projectile& SpawnProjectile(Vec3 position) {
        return dynamic_cast<Projectile&>(SpawnProjectile(position));
    }

private:
    WorldGameEntity& SpawnProjectile(Vec3 position);

    const ProjectileLauncherGenerator& _generator;
    EntitySpawn _projectileSpawn;
    ProjectileInitializationArgs _args;
    Ref<SceneObject> _launchPoint;
    Ref<WorldUnit> _unit;
};
