/*
 * Holds the settings of launchers whose projectiles seek a target. Each generator turns them into
 * a launcher through GenerateProjectileLauncher; TracerLauncher copies the offset and scan
 * settings when it is built, so later changes to the data do not reach it.
 */
#pragma once

#include "combat/projectiles/ProjectileLauncherGenerator.h"

// Picks the launcher class; for skills None makes no launcher at all.
enum class ETargetLauncherTracer { None, Single, Multi };

/// The data of launchers whose projectiles go after somebody.
class TargetLauncherGenerator : public ProjectileLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;

    ETargetLauncherTracer GetTargetLauncherTracer() const { return _targetLauncherTracer; }
    bool HasRandomOffset() const { return _randomOffset; }
    float GetRandomRadius() const { return _randomRadius; }
    bool IsTargetScanEnabled() const { return _targetScanEnabled; }
    float GetTargetScanRadius() const { return _targetScanRadius; }

    void Fields(FieldVisitor& fields) override;

private:
    ETargetLauncherTracer _targetLauncherTracer = ETargetLauncherTracer::Single;
    bool _randomOffset = false;
    // Counts only with _randomOffset: the farthest a projectile starts from the launch position.
    float _randomRadius = 1.0f;
    bool _targetScanEnabled = false;
    // Counts only with _targetScanEnabled; without it the launcher's own tracer gives the target.
    float _targetScanRadius = 0.0f;
};

class AttackTargetLauncherGenerator : public TargetLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};

/// The data of launchers whose projectiles wait before they choose whom to go after.
class MultiTargetLauncherGenerator : public ProjectileLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;

    float GetDelay() const { return _delay; }
    float GetRandPointDistance() const { return _randPointDistance; }
    float GetScanRadius() const { return _scanRadius; }

    void Fields(FieldVisitor& fields) override;

private:
    float _delay = 0.0f;
    float _randPointDistance = 0.0f;
    float _scanRadius = 0.0f;
};
