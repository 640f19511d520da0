/*
 * Spawns a volley scattered around the launch point, holds it still for a delay, and then sends
 * each projectile after somebody nearby. What the second half needs is copied into a HeldVolley,
 * so that ReleaseRoutine can do without the launcher. LaunchRoutine leaves that half to the game
 * manager, while LaunchOneShotRoutine gives it to its caller.
 */
#include "combat/projectiles/MultiTargetLauncher.h"

#include "battle/game/GameManager.h"
#include "combat/projectiles/IFollow.h"
#include "combat/projectiles/TargetLauncherGenerators.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/Chance.h"

MultiTargetLauncher::MultiTargetLauncher(const MultiTargetLauncherGenerator& generator)
    : ProjectileLauncher(generator), _delay(generator.GetDelay()), _randPointDistance(generator.GetRandPointDistance()), _scanRadius(generator.GetScanRadius()) {}

Routine MultiTargetLauncher::LaunchRoutine() {
    GameManager::GetInstance().StartRoutine(ReleaseRoutine(SpawnVolley()));
    co_return;
}

// No coroutine itself: the volley is spawned during the call.
Routine MultiTargetLauncher::LaunchOneShotRoutine() { return ReleaseRoutine(SpawnVolley()); }

MultiTargetLauncher::HeldVolley MultiTargetLauncher::SpawnVolley() {
    HeldVolley volley{{}, GetLaunchPoint(), GetLaunchPosition(), _delay, _scanRadius, GetProjectileInitializationArgs().targetMask};
    for (int32_t i = 0; i < GetLauncherStats().projectileCount; ++i) {
        const Vec2 place = GameUtils::GetRandomPointOnCircleEdge(Vec2(volley.place), _randPointDistance);
        auto& projectile = SpawnProjectile<WorldTargetingProjectile>(Vec3(place, 0.0f));
        projectile.GetFollowTrajectory()->Deactivate();
        volley.projectiles.push_back(projectile);
    }
    return volley;
}

Routine MultiTargetLauncher::ReleaseRoutine(HeldVolley volley) {
    co_await Seconds(volley.delay);
    co_await NextFixedStep();
    // A projectile count of 0 or less ends here.
    if (volley.projectiles.empty()) co_return;
    // The search goes along with a launch point that has moved meanwhile; without one, the
    // remembered place serves.
    const Vec2 center = Vec2(volley.launchPoint ? volley.launchPoint->GetTransform().GetPosition() : volley.place);
    // Room for one hit per projectile, as more could not be used.
    std::vector<Collider*> found(volley.projectiles.size());
    const size_t count = Physics::Get().FindAllInCircle(center, volley.scanRadius, volley.targetMask, found);
    for (size_t i = 0; i < volley.projectiles.size(); ++i) {
        // Its life may be over already.
        WorldTargetingProjectile* projectile = volley.projectiles[i].Get();
        if (!projectile) continue;
        // Targets are dealt out in turn: 5 projectiles and 2 hits give 0, 1, 0, 1, 0.
        IDamageable* target = count > 0 ? found[i % count]->GetObject().GetComponent<IDamageable>() : nullptr;
        if (!target) {
            projectile->Explode();
            continue;
        }
        projectile->GetFollowTrajectory()->Activate();
        projectile->Launch(*target);
    }
}
