#pragma once

#include "combat/damage/AwakeningTables.h"
#include "combat/projectiles/NonTargetLauncherGenerators.h"
#include "combat/projectiles/TargetLauncherGenerators.h"

using LauncherAwakeningTables = AwakeningTables<AwakeningLauncherStats>;

/// Launchers of skills that shoot at a place. There is only the fan.
class SkillNonTargetLauncherGenerator : public NonTargetLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
    int64_t GetDamageAt(int32_t level) const override;

    const LauncherAwakeningTables& GetTables() const { return _tables; }
    void AddAwakeningTo(LauncherStats& stats, int32_t awakening) const { _tables.AddValueTo(stats, awakening); }

    void Fields(FieldVisitor& fields) override;

private:
    LauncherAwakeningTables _tables;
};

/// Launchers of skills whose projectiles go after somebody. They have to look for their targets themselves.
class SkillTargetLauncherGenerator : public TargetLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
    int64_t GetDamageAt(int32_t level) const override;

    const LauncherAwakeningTables& GetTables() const { return _tables; }
    /// One that has a single target gains in any case.
    void AddAwakeningTo(LauncherStats& stats, int32_t awakening) const;

    void Fields(FieldVisitor& fields) override;

private:
    LauncherAwakeningTables _tables;
};

class CadaverConsumeSkillTargetLauncherGenerator final : public SkillTargetLauncherGenerator {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};
