#pragma once

#include "combat/modules/SeekingModule.h"
#include "combat/projectiles/ProjectileInitializationArgs.h"

/// Fires volleys of projectiles at an enemy, from the "AttackPoint" of its unit's graphic. Subclasses say how a volley
/// spreads.
class ProjectileLauncherModule : public SeekingModule {
public:
    struct Settings : SeekingModule::Settings {
        LauncherStats launcherStats;
        EntitySpawn projectileSpawn;
        /// The width of a fan, in degrees; 0: none.
        float maxAngle = 0.0f;
        /// Of the ring from which a circle fires.
        float circleRadius = 0.0f;

        void Fields(FieldVisitor& fields);
    };

    explicit ProjectileLauncherModule(const Settings& settings);

    void SetUnit(WorldUnit& unit) override;

protected:
    virtual void BeginVolley() {}
    virtual void Launch(int32_t index, int32_t count) = 0;

    Routine StrikeRoutine() final;

    const Settings& GetSettings() const { return _settings; }
    Vec3 GetLaunchPosition() const;
    /// Throws when its data names another kind of projectile.
    template <class Projectile>
    Projectile& SpawnProjectile(Vec3 position) {
        return dynamic_cast<Projectile&>(SpawnProjectile(position));
    }

private:
    WorldGameEntity& SpawnProjectile(Vec3 position);

    const Settings& _settings;
    ProjectileInitializationArgs _args;
    Ref<SceneObject> _launchPoint;
};

/// They follow their target.
class TargetingProjectileLauncherModule : public ProjectileLauncherModule {
public:
    using ProjectileLauncherModule::ProjectileLauncherModule;

protected:
    void Launch(int32_t index, int32_t count) override;
};

/// They fly straight ahead, the first to the target, the others turned from it against the clock.
class NonTargetingProjectileLauncherModule : public ProjectileLauncherModule {
public:
    using ProjectileLauncherModule::ProjectileLauncherModule;

protected:
    void Launch(int32_t index, int32_t count) override;
};

/// They come from a ring and all fly to the same point.
class CircleProjectileLauncherModule : public ProjectileLauncherModule {
public:
    using ProjectileLauncherModule::ProjectileLauncherModule;

protected:
    void BeginVolley() override { _aim = GetTracer().GetPosition(); }
    void Launch(int32_t index, int32_t count) override;

private:
    Vec3 _aim{0.0f};
};
