/*
 * Sends a volley of projectiles after one traced target or after those found by a scan. The
 * routine asks BeginVolley for the count and places, settles the targets, and then spawns and
 * launches one by one. With nothing to send or nobody to aim at it ends early.
 */
#include "combat/projectiles/TargetLaunchers.h"

#include "combat/projectiles/TargetLauncherGenerators.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/Chance.h"

TracerLauncher::TracerLauncher(const TargetLauncherGenerator& generator)
    : ProjectileLauncher(generator), _randomOffset(generator.HasRandomOffset()), _randomRadius(generator.GetRandomRadius()),
      _targetScanEnabled(generator.IsTargetScanEnabled()), _targetScanRadius(generator.GetTargetScanRadius()) {}

Vec3 TracerLauncher::ChoosePlace() const {
    const Vec3 place = GetLaunchPosition();
    return _randomOffset ? Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(place), _randomRadius), 0.0f) : place;
}

Routine TracerLauncher::LaunchOneShotRoutine() {
    const Volley volley = BeginVolley();
    if (volley.count <= 0) co_return;

    std::vector<TargetTracer> scanned;
    size_t targetCount = _tracer.HasTrace() ? 1 : 0;
    if (_targetScanEnabled) {
        co_await NextFixedStep();
        // Its size is the limit of the scan; only the first targetCount entries are filled.
        std::vector<Collider*> found(static_cast<size_t>(GetMaxTargets(volley.count)));
        targetCount = Physics::Get().FindAllInCircle(Vec2(GetLaunchPosition()), _targetScanRadius, GetProjectileInitializationArgs().targetMask, found);
        scanned = std::vector<TargetTracer>(targetCount);
        for (size_t i = 0; i < targetCount; ++i) scanned[i].SetTarget(found[i]->GetObject().GetComponent<IDamageable>());
    }
    if (targetCount == 0) co_return;

    for (int32_t i = 0; i < volley.count; ++i) {
        if (const float interval = GetLauncherStats().launchInterval; i > 0 && interval > 0.0f) co_await Seconds(interval);
        // Five projectiles for two targets go to 0, 1, 0, 1, 0; the return above keeps targetCount
        // from being zero.
        const TargetTracer& tracer = _targetScanEnabled ? scanned[size_t(i) % targetCount] : _tracer;
        auto& projectile = SpawnProjectile<WorldTargetingProjectile>(volley.places.empty() ? ChoosePlace() : volley.places[size_t(i)]);
        // The target may have gone during the pauses; then the projectile flies to where it was
        // last.
        if (IDamageable* target = tracer.GetTarget()) projectile.Launch(*target);
        else projectile.Launch(tracer.GetTargetLastPosition());
    }
}
