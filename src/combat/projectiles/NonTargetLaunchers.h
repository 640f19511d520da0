#pragma once

#include "combat/projectiles/ProjectileLauncher.h"

class NonTargetLauncherGenerator;

/// Shoots at a place; who stands in the way is hit. Subclasses say how a volley spreads.
class NonTargetLauncher : public ProjectileLauncher {
public:
    using ProjectileLauncher::ProjectileLauncher;

    void AimAt(IDamageable* target) override;
    void SetTargetPoint(Vec3 targetPoint) { _targetPoint = targetPoint; }

protected:
    struct Shot {
        Vec3 from;
        Vec3 direction;
        /// For those that fly in circles.
        float radian = 0.0f;
    };

    Routine LaunchOneShotRoutine() override;
    virtual Shot GetShot(int32_t index, int32_t count) const = 0;

    Vec3 GetTargetPoint() const { return _targetPoint; }

private:
    Vec3 _targetPoint{0.0f};
};

/// All in one line.
class NonTargetForwardLauncher : public NonTargetLauncher {
public:
    explicit NonTargetForwardLauncher(const NonTargetLauncherGenerator& generator);

protected:
    Shot GetShot(int32_t index, int32_t count) const override;
};

/// A fan that opens from the aim against the clock.
class NonTargetCircularLauncher : public NonTargetLauncher {
public:
    explicit NonTargetCircularLauncher(const NonTargetLauncherGenerator& generator);

protected:
    Shot GetShot(int32_t index, int32_t count) const override;

private:
    float _circularMaxAngle;
};

/// From a ring around the launch point.
class NonTargetCircleLauncher : public NonTargetLauncher {
public:
    explicit NonTargetCircleLauncher(const NonTargetLauncherGenerator& generator);

protected:
    Shot GetShot(int32_t index, int32_t count) const override;

private:
    float _circleRadius;
};
