/*
 * Chooses the launcher class for a skill from its data, and works out damage by level and gains by
 * awakening. Each launcher keeps a reference to the generator that made it, which must therefore
 * outlive it. On every UpdateValues the launcher takes fresh stats from its generator and has the
 * awakening added to them.
 */
#include "combat/projectiles/SkillLauncherGenerators.h"

#include "combat/projectiles/SkillLaunchers.h"

std::unique_ptr<IProjectileLauncher> SkillNonTargetLauncherGenerator::GenerateProjectileLauncher() const {
    // Any other type has no skill launcher, so the caller must expect null.
    if (GetLauncherType() != ELauncherType::CircularLauncher) return nullptr;
    return std::make_unique<SkillNonTargetCircularLauncher>(*this);
}

int64_t SkillNonTargetLauncherGenerator::GetDamageAt(int32_t level) const {
    // Base 100 with 30 at this level shows 130; awakening is not counted in.
    return GetLauncherStats().damage + _tables.levelStats.damage.GetValueAt(level);
}

void SkillNonTargetLauncherGenerator::Fields(FieldVisitor& fields) {
    NonTargetLauncherGenerator::Fields(fields);
    // One of them has another name here than elsewhere.
    fields("levelStats", _tables.levelStats)("overrideAwakeningStats", _tables.overrideAwakeningStats)("awakeningStats", _tables.awakeningStats);
    fields("overrideStatusEffectProcessors", _tables.overrideAwakeningStatusEffectProcessors);
    fields("awakeningStatusEffectProcessors", _tables.awakeningStatusEffectProcessors);
}

std::unique_ptr<IProjectileLauncher> SkillTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (GetTargetLauncherTracer()) {
    case ETargetLauncherTracer::Single: return std::make_unique<SkillSingleTracerTargetLauncher>(*this);
    case ETargetLauncherTracer::Multi: return std::make_unique<SkillMultiTracerTargetLauncher>(*this);
    default: return nullptr;
    }
}

int64_t SkillTargetLauncherGenerator::GetDamageAt(int32_t level) const {
    return GetLauncherStats().damage + _tables.levelStats.damage.GetValueAt(level);
}

void SkillTargetLauncherGenerator::AddAwakeningTo(LauncherStats& stats, int32_t awakening) const {
    // A single tracer takes its gain straight from awakeningStats, past the AddValueTo of the
    // tables that the others go through.
    if (GetTargetLauncherTracer() == ETargetLauncherTracer::Single) _tables.awakeningStats.AddValueTo(stats, awakening);
    else _tables.AddValueTo(stats, awakening);
}

void SkillTargetLauncherGenerator::Fields(FieldVisitor& fields) {
    TargetLauncherGenerator::Fields(fields);
    _tables.Fields(fields);
}

std::unique_ptr<IProjectileLauncher> CadaverConsumeSkillTargetLauncherGenerator::GenerateProjectileLauncher() const {
    // Single still gets the ordinary skill launcher, and None gets null.
    if (GetTargetLauncherTracer() != ETargetLauncherTracer::Multi) return SkillTargetLauncherGenerator::GenerateProjectileLauncher();
    return std::make_unique<CadaverConsumeSkillMultiTracerTargetLauncher>(*this);
}
