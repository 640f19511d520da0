#pragma once

#include "combat/projectiles/ProjectileLauncher.h"

class MultiTargetLauncherGenerator;
class WorldTargetingProjectile;

/// Its projectiles hang in the air for a while, and then go after whoever is near. Nobody waits for them: its routine
/// ends at once, and each launch is one volley.
class MultiTargetLauncher : public ProjectileLauncher {
public:
    explicit MultiTargetLauncher(const MultiTargetLauncherGenerator& generator);

    Routine LaunchRoutine() override;

protected:
    Routine LaunchOneShotRoutine() override;

private:
    /// Goes on without the launcher.
    struct HeldVolley {
        std::vector<EntityRef<WorldTargetingProjectile>> projectiles;
        Ref<SceneObject> launchPoint;
        /// Where that was.
        Vec3 place;
        float delay;
        float scanRadius;
        LayerMask targetMask;
    };

    HeldVolley SpawnVolley();
    static Routine ReleaseRoutine(HeldVolley volley);

    float _delay;
    float _randPointDistance;
    float _scanRadius;
};
