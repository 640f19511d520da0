#pragma once

#include "combat/projectiles/ProjectileLauncher.h"
#include "combat/projectiles/TargetTracer.h"

class TargetLauncherGenerator;

/// Sends projectiles after targets that it finds around its launch point, or after the one that it is given. Subclasses
/// say how many of them.
class TracerLauncher : public ProjectileLauncher {
public:
    explicit TracerLauncher(const TargetLauncherGenerator& generator);

    /// Counts only where it doesn't look for targets itself.
    void AimAt(IDamageable* target) override { _tracer.SetTarget(target); }

protected:
    struct Volley {
        int32_t count = 0;
        /// One for each; empty: from the launch point.
        std::vector<Vec3> places;
    };

    Routine LaunchOneShotRoutine() override;
    virtual Volley BeginVolley() { return {GetLauncherStats().projectileCount, {}}; }
    virtual int32_t GetMaxTargets(int32_t projectileCount) const = 0;

private:
    Vec3 ChoosePlace() const;

    bool _randomOffset;
    float _randomRadius;
    bool _targetScanEnabled;
    float _targetScanRadius;
    TargetTracer _tracer;
};

/// All of a volley after one target.
class SingleTracerLauncher : public TracerLauncher {
public:
    using TracerLauncher::TracerLauncher;

protected:
    int32_t GetMaxTargets(int32_t) const override { return 1; }
};

/// Each after its own as far as there are enough, otherwise in turn.
class MultiTracerLauncher : public TracerLauncher {
public:
    using TracerLauncher::TracerLauncher;

    void AimAt(IDamageable*) override {}

protected:
    int32_t GetMaxTargets(int32_t projectileCount) const override { return projectileCount; }
};
