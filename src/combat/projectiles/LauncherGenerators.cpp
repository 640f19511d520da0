/*
 * Turns launcher data into launchers: a generator looks at its chosen kind, makes the matching
 * class and hands itself over as the source of the settings. The attack versions inherit their
 * fields and replace only the choice of class. Where no class matches, the result is null, so
 * whoever asks for a launcher has to be ready for that.
 */
#include "combat/projectiles/AttackLaunchers.h"
#include "combat/projectiles/NonTargetLauncherGenerators.h"
#include "combat/projectiles/TargetLauncherGenerators.h"

// ---- at a place

void NonTargetLauncherGenerator::Fields(FieldVisitor& fields) {
    // Without this call the fields of the base class would not be visited.
    ProjectileLauncherGenerator::Fields(fields);
    // In the plain launchers the angle matters only to the circular kind and the radius only to
    // the circle kind.
    fields("launcherType", _launcherType)("circularMaxAngle", _circularMaxAngle)("circleRadius", _circleRadius);
}

std::unique_ptr<IProjectileLauncher> NonTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (_launcherType) {
    case ELauncherType::ForwardLauncher: return std::make_unique<NonTargetForwardLauncher>(*this);
    case ELauncherType::CircularLauncher: return std::make_unique<NonTargetCircularLauncher>(*this);
    case ELauncherType::CircleLauncher: return std::make_unique<NonTargetCircleLauncher>(*this);
    // None ends here, and so does a number from the data that matches no kind.
    default: return nullptr;
    }
}

// Doesn't fall back on the base version: a kind that is added only there gives null for attacks.
std::unique_ptr<IProjectileLauncher> AttackNonTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (GetLauncherType()) {
    case ELauncherType::ForwardLauncher: return std::make_unique<AttackNonTargetForwardLauncher>(*this);
    case ELauncherType::CircularLauncher: return std::make_unique<AttackNonTargetCircularLauncher>(*this);
    case ELauncherType::CircleLauncher: return std::make_unique<AttackNonTargetCircleLauncher>(*this);
    default: return nullptr;
    }
}

// Null until a subclass overrides it.
std::unique_ptr<IProjectileLauncher> NonTargetForwardLauncherGenerator::GenerateProjectileLauncher() const { return nullptr; }
std::unique_ptr<IProjectileLauncher> NonTargetCircularLauncherGenerator::GenerateProjectileLauncher() const { return nullptr; }

void NonTargetCircularLauncherGenerator::Fields(FieldVisitor& fields) {
    ProjectileLauncherGenerator::Fields(fields);
    fields("circularMaxAngle", _circularMaxAngle);
}

// ---- after somebody

void TargetLauncherGenerator::Fields(FieldVisitor& fields) {
    ProjectileLauncherGenerator::Fields(fields);
    fields("targetLauncherTracer", _targetLauncherTracer)("randomOffset", _randomOffset)("randomRadius", _randomRadius);
    fields("targetScanEnabled", _targetScanEnabled)("targetScanRadius", _targetScanRadius);
}

std::unique_ptr<IProjectileLauncher> TargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (_targetLauncherTracer) {
    case ETargetLauncherTracer::Single: return std::make_unique<SingleTracerLauncher>(*this);
    case ETargetLauncherTracer::Multi: return std::make_unique<MultiTracerLauncher>(*this);
    default: return nullptr;
    }
}

// Switches over the same kinds as its base, so the two have to be kept in step.
std::unique_ptr<IProjectileLauncher> AttackTargetLauncherGenerator::GenerateProjectileLauncher() const {
    switch (GetTargetLauncherTracer()) {
    case ETargetLauncherTracer::Single: return std::make_unique<AttackSingleTracerTargetLauncher>(*this);
    case ETargetLauncherTracer::Multi: return std::make_unique<AttackMultiTracerTargetLauncher>(*this);
    default: return nullptr;
    }
}

void MultiTargetLauncherGenerator::Fields(FieldVisitor& fields) {
    ProjectileLauncherGenerator::Fields(fields);
    fields("delay", _delay)("randPointDistance", _randPointDistance)("scanRadius", _scanRadius);
}

// There is no kind to choose, so this one doesn't give null. The launcher copies delay, distance
// and scan radius when it is made; later changes to the data don't reach it.
std::unique_ptr<IProjectileLauncher> MultiTargetLauncherGenerator::GenerateProjectileLauncher() const { return std::make_unique<MultiTargetLauncher>(*this); }
