/*
 * Chooses which soul launcher a generator makes, by its launcher type or its tracer. Each launcher
 * gets the generator itself and keeps a reference to it, so the generator must outlive what it
 * makes.
 */
#include "game/souls/SoulLauncherGenerators.h"

#include "game/souls/SoulLaunchers.h"

using LauncherPtr = std::unique_ptr<IProjectileLauncher>;

LauncherPtr SoulNonTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (GetLauncherType()) {
    case ELauncherType::ForwardLauncher: return std::make_unique<SoulNonTargetForwardLauncher>(*this);
    case ELauncherType::CircularLauncher: return std::make_unique<SoulNonTargetCircularLauncher>(*this);
    // Any other type gives null, so a caller has to check before it uses the launcher.
    default: return nullptr;
    }
}

LauncherPtr SoulTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (GetTargetLauncherTracer()) {
    case ETargetLauncherTracer::Single: return std::make_unique<SoulSingleTracerLauncher>(*this);
    case ETargetLauncherTracer::Multi: return std::make_unique<SoulMultiTracerLauncher>(*this);
    default: return nullptr;
    }
}

LauncherPtr SoulMultiTargetLauncherGenerator::GenerateProjectileLauncher() const { return std::make_unique<SoulMultiTargetLauncher>(*this); }

// The names in quotes are the keys of the content; a changed one no longer finds its value.
void SoulLauncherOverrides::Fields(FieldVisitor& fields) {
    fields("overrideProjectileCount", projectileCount)("overrideDamageScale", damageScale);
    fields("controlProjectileLifeSpan", controlProjectileLifeSpan)("overrideProjectileLifeSpan", projectileLifeSpan);
    fields("controlProjectileScale", controlProjectileScale)("overrideProjectileScale", projectileScale);
    fields("overrideDamageActionsAtAwakening", damageActionsAtAwakening);
}

void SoulMultiTargetLauncherGenerator::Fields(FieldVisitor& fields) {
    SoulGeneratorT::Fields(fields);
    // Goes to the same visitor, so the overrides lie beside the generator's own fields and not in
    // a group below them.
    _overrides.Fields(fields);
}
