/*
 * Fires a volley each time the seeking base holds a target. SetUnit fills the arguments that go
 * with each projectile; StrikeRoutine then calls BeginVolley once and Launch once per projectile,
 * and the subclass turns the index into a start and a direction. The target can move or vanish in
 * the pauses of a volley, so a launch must not count on it still being there.
 */
#include "combat/modules/ProjectileLauncherModule.h"

#include "battle/game/Game.h"
#include "combat/projectiles/CircleProjectileTrajectory.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "framework/PlaneMath.h"

#include <glm/gtc/constants.hpp>

#include <cmath>

void ProjectileLauncherModule::Settings::Fields(FieldVisitor& fields) {
    SeekingModule::Settings::Fields(fields);
    fields("launcherStats", launcherStats)("projectileSpawn", projectileSpawn)("maxAngle", maxAngle)("circleRadius", circleRadius);
}

ProjectileLauncherModule::ProjectileLauncherModule(const Settings& settings) : SeekingModule(settings), _settings(settings) {
    _args.launcherStats = settings.launcherStats;
}

void ProjectileLauncherModule::SetUnit(WorldUnit& unit) {
    // Must come first: it makes the damage processor that is put into the arguments below.
    SeekingModule::SetUnit(unit);
    const IGraphic* graphic = unit.GetGraphic();
    // Without a graphic this is null, and GetLaunchPosition falls back to the unit's own position.
    _launchPoint = graphic ? graphic->GetGraphicObject().FindChild("AttackPoint") : nullptr;
    _args.unit = unit;
    _args.targetMask = unit.GetEnemyMask();
    _args.damageProcessor = GetDamageProcessor();
}

Vec3 ProjectileLauncherModule::GetLaunchPosition() const { return _launchPoint ? _launchPoint->GetTransform().GetPosition() : GetUnitPosition(); }

WorldGameEntity& ProjectileLauncherModule::SpawnProjectile(Vec3 position) {
    return GetUnit().GetGame()->SpawnGameEntity(_settings.projectileSpawn, position, &_args);
}

Routine ProjectileLauncherModule::StrikeRoutine() {
    const LauncherStats& stats = *_args.launcherStats;
    BeginVolley();
    for (int32_t i = 0; i < stats.projectileCount; ++i) {
        // No wait before the first: 3 projectiles with an interval of 0.2 leave at about 0, 0.2
        // and 0.4 seconds. Without an interval they leave together.
        if (i > 0 && stats.launchInterval > 0.0f) co_await Seconds(stats.launchInterval);
        Launch(i, stats.projectileCount);
    }
}

void TargetingProjectileLauncherModule::Launch(int32_t, int32_t) {
    auto& projectile = SpawnProjectile<WorldTargetingProjectile>(GetLaunchPosition());
    if (IDamageable* target = GetTracer().GetTarget()) projectile.Launch(*target);
    else projectile.Launch(GetTracer().GetPosition());
}

void NonTargetingProjectileLauncherModule::Launch(int32_t index, int32_t count) {
    const Vec3 from = GetLaunchPosition();
    // Divided by count, not by count - 1, so the full angle is not reached: 90 degrees and 3
    // projectiles give turns of 0, 30 and 60. A negative maxAngle counts as 0.
    const float turn = std::max(GetSettings().maxAngle, 0.0f) / float(count) * float(index);
    SpawnProjectile<WorldNonTargetingProjectile>(from).Launch(GameUtils::RotateByDegrees(GetTracer().GetPosition() - from, turn));
}

void CircleProjectileLauncherModule::Launch(int32_t index, int32_t count) {
    const float radian = glm::two_pi<float>() / float(count) * float(index);
    // With 4 projectiles and a radius of 2, index 1 stands at a quarter turn, 2 units along y from
    // the launch position.
    const Vec3 from = GetLaunchPosition() + GetSettings().circleRadius * Vec3(std::cos(radian), std::sin(radian), 0.0f);
    auto& projectile = SpawnProjectile<WorldNonTargetingProjectile>(from);
    // The aim was fixed in BeginVolley, so the volley meets in one point even if the target moves
    // between launches.
    projectile.Launch(_aim - from);
    // Only a circle trajectory takes the angle; for another kind the cast gives null.
    if (auto* circle = dynamic_cast<CircleProjectileTrajectory*>(projectile.GetTrajectory())) circle->SetRadian(radian);
}
