#pragma once

#include "engine/scene/Routine.h"

class EntitySpawn;
class IAttack;
class ISkill;
class SceneObject;
class WorldUnit;
struct ProjectileInitializationArgs;

/// Sends volleys of projectiles for one unit. Its owner runs each volley, or row of volleys, to its end:
///
///     _launcher = _launcherGenerator->GenerateProjectileLauncher();
///     _launcher->SetUnit(unit);
///     _launcher->SetLaunchPoint(&hand);
///     co_await _launcher->LaunchRoutine();
class IProjectileLauncher {
public:
    virtual ~IProjectileLauncher() = default;

    virtual void SetProjectileSpawn(const EntitySpawn& projectileSpawn) = 0;
    /// What each of its projectiles is told.
    virtual ProjectileInitializationArgs& GetProjectileInitializationArgs() = 0;
    virtual void SetLaunchPoint(SceneObject* launchPoint) = 0;
    virtual WorldUnit& GetUnit() const = 0;
    virtual void SetUnit(WorldUnit& unit) = 0;
    virtual Routine LaunchRoutine() = 0;
};

/// What a launcher is besides when it serves an attack.
class IAttackProjectileLauncher {
public:
    virtual ~IAttackProjectileLauncher() = default;

    /// It takes unit and launch point from there.
    virtual void SetAttack(IAttack& attack) = 0;
    /// Before each launch: damage and target.
    virtual void UpdateValues() = 0;
};

/// What a launcher is besides when it serves a skill.
class ISkillProjectileLauncher {
public:
    virtual ~ISkillProjectileLauncher() = default;

    /// Before SetUnit.
    virtual void SetSkill(ISkill& skill) = 0;
    /// Before each launch: damage, and what the skill's awakening adds.
    virtual void UpdateValues() = 0;
};
