/*
 * Declares the generators from which soul attacks get their launchers. Each joins a common
 * generator with the soul stats and the tables by awakening, which a launcher reads back when it
 * updates its values. Generators are content: they make launchers through const methods and keep
 * no state of a running attack. A further pair holds settings alone.
 */
#pragma once

#include "combat/actions/DamageActions.h"
#include "combat/projectiles/NonTargetLauncherGenerators.h"
#include "combat/projectiles/TargetLauncherGenerators.h"
#include "game/souls/SoulStats.h"
#include "game/souls/SoulValueFloat.h"
#include "progression/skills/SoulValueInt.h"

class WorldUnit;

// Adds to a base generator what SoulLauncher asks for at each update: GetTables and
// GetLauncherStats.
template <class Base>
using SoulLauncherGeneratorT = SoulGeneratorT<Base, SoulLauncherStats, AwakeningLauncherStats>;

/// Forward and circular; there is no other.
class SoulNonTargetLauncherGenerator final : public SoulLauncherGeneratorT<NonTargetLauncherGenerator> {
public:
    // Null for a launcher type that is neither forward nor circular.
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};

class SoulTargetLauncherGenerator final : public SoulLauncherGeneratorT<TargetLauncherGenerator> {
public:
    // One tracer or several, by the generator's setting; null for any other.
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;
};

/// Values of their own for single numbers. Files may hold them; no launcher uses them yet.
struct SoulLauncherOverrides {
    // The numbers are soul values and not plain ones, unlike the switches beside them.
    SoulValueInt projectileCount;
    SoulValueFloat damageScale;
    bool controlProjectileLifeSpan = false;
    SoulValueFloat projectileLifeSpan;
    bool controlProjectileScale = false;
    SoulValueFloat projectileScale;
    std::vector<DamageActionsT<WorldUnit>> damageActionsAtAwakening;

    // Not an override: the generator that owns the struct calls it after the fields of its base.
    void Fields(FieldVisitor& fields);
};

class SoulMultiTargetLauncherGenerator final : public SoulLauncherGeneratorT<MultiTargetLauncherGenerator> {
public:
    std::unique_ptr<IProjectileLauncher> GenerateProjectileLauncher() const override;

    const SoulLauncherOverrides& GetOverrides() const { return _overrides; }

    // Reads the base first, then the overrides.
    void Fields(FieldVisitor& fields) override;

private:
    SoulLauncherOverrides _overrides;
};

/// There is no such launcher yet: it makes none, and no attack can use it.
template <class Base>
class SoulEmptyLauncherGeneratorT : public Base {
public:
    // The same settings as in SoulMultiTargetLauncherGenerator, so both can read the same keys.
    const SoulLauncherOverrides& GetOverrides() const { return _overrides; }

    void Fields(FieldVisitor& fields) override {
        Base::Fields(fields);
        _overrides.Fields(fields);
    }

private:
    SoulLauncherOverrides _overrides;
};

// This one and the next differ in their base alone; all else comes from the template.
class SoulNonTargetCircularLauncherGenerator final : public SoulEmptyLauncherGeneratorT<NonTargetCircularLauncherGenerator> {};
class SoulNonTargetForwardLauncherGenerator final : public SoulEmptyLauncherGeneratorT<NonTargetForwardLauncherGenerator> {};
