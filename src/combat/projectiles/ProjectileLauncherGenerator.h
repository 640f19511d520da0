#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/projectiles/LauncherStats.h"
#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"

#include <memory>

class IProjectileLauncher;

/// Base of the data that projectile launchers are made from, one for each owner.
class ProjectileLauncherGenerator : public Asset {
public:
    /// None where its data names no kind.
    virtual std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const = 0;
    /// What a skill shows as its damage at a level.
    virtual int64_t GetDamageAt(int32_t level) const { return _launcherStats.damage; }

    const EntitySpawn& GetProjectileSpawn() const { return _projectileSpawn; }
    const LauncherStats& GetLauncherStats() const { return _launcherStats; }
    const DamageProcessorGeneratorWrapper& GetDamageProcessorGenerator() const { return _damageProcessorGenerator; }

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _projectileSpawn;
    LauncherStats _launcherStats;
    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
};
