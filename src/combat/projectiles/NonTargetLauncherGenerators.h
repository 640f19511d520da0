/*
 * Holds the settings of launchers that shoot at a place and declares how a launcher is made from
 * them. One generator covers several kinds by an enum, and a launcher reads its settings through
 * the getters. The last two classes have no kind and stand apart from that family.
 */
#pragma once

#include "combat/projectiles/ProjectileLauncherGenerator.h"

// None is the default of the field, so data that names no kind makes no launcher.
enum class ENonTargetLauncher { None, ForwardLauncher, CircularLauncher, CircleLauncher };

/// The data of launchers that shoot at a place.
class NonTargetLauncherGenerator : public ProjectileLauncherGenerator {
public:
    using ELauncherType = ENonTargetLauncher;

    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;

    ELauncherType GetLauncherType() const { return _launcherType; }
    /// In degrees.
    float GetCircularMaxAngle() const { return _circularMaxAngle; }
    // How far from the launch point the ring's projectiles start; at 0 they start on it.
    float GetCircleRadius() const { return _circleRadius; }

    void Fields(FieldVisitor& fields) override;

private:
    ELauncherType _launcherType = ELauncherType::None;
    float _circularMaxAngle = 0.0f;
    float _circleRadius = 0.0f;
};

class AttackNonTargetLauncherGenerator : public NonTargetLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};

/// For those of single games, which make their own launchers.
class NonTargetForwardLauncherGenerator : public ProjectileLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};

class NonTargetCircularLauncherGenerator : public ProjectileLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;

    float GetCircularMaxAngle() const { return _circularMaxAngle; }

    void Fields(FieldVisitor& fields) override;

private:
    // Its own field, as this class doesn't derive from NonTargetLauncherGenerator.
    float _circularMaxAngle = 0.0f;
};
