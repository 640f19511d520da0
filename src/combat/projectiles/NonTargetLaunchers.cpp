/*
 * Sends a volley at a fixed point, spaced out in time or all at once. LaunchOneShotRoutine asks
 * GetShot for the start and direction of each projectile, and the subclasses differ only in that
 * answer. The aim has to be set first, or the shots go to the origin.
 */
#include "combat/projectiles/NonTargetLaunchers.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/CircleProjectileTrajectory.h"
#include "combat/projectiles/NonTargetLauncherGenerators.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "framework/PlaneMath.h"

#include <glm/gtc/constants.hpp>

#include <cmath>

// Takes the place where the target is now and doesn't follow it later; null keeps the old point.
void NonTargetLauncher::AimAt(IDamageable* target) {
    if (target) _targetPoint = target->GetUnit().GetTransform().GetPosition();
}

Routine NonTargetLauncher::LaunchOneShotRoutine() {
    const int32_t count = GetLauncherStats().projectileCount;
    for (int32_t i = 0; i < count; ++i) {
        // The first doesn't wait: 3 projectiles at 0.2 seconds take 0.4.
        if (const float interval = GetLauncherStats().launchInterval; i > 0 && interval > 0.0f) co_await Seconds(interval);
        // Asked after the wait, so that each shot uses the launch position of its own moment.
        const Shot shot = GetShot(i, count);
        auto& projectile = SpawnProjectile<WorldNonTargetingProjectile>(shot.from);
        projectile.Launch(shot.direction);
        if (auto* circle = dynamic_cast<CircleProjectileTrajectory*>(projectile.GetTrajectory())) circle->SetRadian(shot.radian);
    }
}

NonTargetForwardLauncher::NonTargetForwardLauncher(const NonTargetLauncherGenerator& generator) : NonTargetLauncher(generator) {}

NonTargetLauncher::Shot NonTargetForwardLauncher::GetShot(int32_t, int32_t) const {
    const Vec3 from = GetLaunchPosition();
    return {from, GetTargetPoint() - from};
}

NonTargetCircularLauncher::NonTargetCircularLauncher(const NonTargetLauncherGenerator& generator)
    : NonTargetLauncher(generator), _circularMaxAngle(generator.GetCircularMaxAngle()) {}

NonTargetLauncher::Shot NonTargetCircularLauncher::GetShot(int32_t index, int32_t count) const {
    const Vec3 from = GetLaunchPosition();
    // With 90 degrees and 3 projectiles the turns are 0, 30 and 60. The maximum itself is left
    // out, so at 360 the last doesn't fall on the first.
    return {from, GameUtils::RotateByDegrees(GetTargetPoint() - from, _circularMaxAngle / float(count) * float(index))};
}

NonTargetCircleLauncher::NonTargetCircleLauncher(const NonTargetLauncherGenerator& generator)
    : NonTargetLauncher(generator), _circleRadius(generator.GetCircleRadius()) {}

NonTargetLauncher::Shot NonTargetCircleLauncher::GetShot(int32_t index, int32_t count) const {
    // Four projectiles start at 0, 90, 180 and 270 degrees.
    const float radian = glm::two_pi<float>() / float(count) * float(index);
    const Vec3 from = GetLaunchPosition() + _circleRadius * Vec3(std::cos(radian), std::sin(radian), 0.0f);
    return {from, GetTargetPoint() - from, radian};
}
