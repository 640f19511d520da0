/*
 * Turns any common launcher into one that a soul attack can lead. The template inherits the flight
 * from the launcher and adds the two calls of the soul interface: SetAttack ties it to an attack,
 * its launch point and its unit, and UpdateValues then aims it and works out its stats. SetAttack
 * must come first, because UpdateValues uses the attack and the unit without a check.
 */
#pragma once

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/MultiTargetLauncher.h"
#include "combat/projectiles/NonTargetLaunchers.h"
#include "combat/projectiles/TargetLaunchers.h"
#include "game/souls/SoulLauncherGenerators.h"
#include "game/souls/SoulParts.h"

/// A launcher that serves a soul attack.
template <class Launcher, class Generator>
class SoulLauncher final : public Launcher, public ISoulProjectileLauncher {
public:
    explicit SoulLauncher(const Generator& generator) : Launcher(generator), _soulGenerator(generator) {}

    void SetAttack(SoulAttack& attack) override {
        _attack = &attack;
        this->SetLaunchPoint(attack.GetAttackPoint());
        this->SetUnit(attack.GetUnit());
    }

    // For a pet at (2, 3) that looks along (1, 0), the place is (3, 3). It is set before AimAt, so
    // that a target can still replace it.
    void UpdateValues() override {
        // Without a target, one that shoots at a place shoots to where the pet looks.
        if constexpr (std::is_base_of_v<NonTargetLauncher, Launcher>) this->SetTargetPoint(this->GetUnit().GetTransform().GetPosition() + this->GetUnit().GetForward());
        this->AimAt(_attack->GetTarget());
        // Reads the generator's stats and writes to the launcher's own, so the shared content
        // stays as it was. The attack goes along as the source of soul and awakening.
        _soulGenerator.GetTables().Update(this->GetLauncherStats(), _soulGenerator.GetLauncherStats(), this->GetProjectileInitializationArgs().damageProcessor.get(), *_attack);
    }

private:
    // Kept beside the base's own, with its full type, because the tables belong to the soul
    // generator.
    const Generator& _soulGenerator;
    /// It owns this launcher, or an extension beside it does.
    SoulAttack* _attack = nullptr;
};

using SoulNonTargetForwardLauncher = SoulLauncher<NonTargetForwardLauncher, SoulNonTargetLauncherGenerator>;
using SoulNonTargetCircularLauncher = SoulLauncher<NonTargetCircularLauncher, SoulNonTargetLauncherGenerator>;
using SoulSingleTracerLauncher = SoulLauncher<SingleTracerLauncher, SoulTargetLauncherGenerator>;
using SoulMultiTracerLauncher = SoulLauncher<MultiTracerLauncher, SoulTargetLauncherGenerator>;
using SoulMultiTargetLauncher = SoulLauncher<MultiTargetLauncher, SoulMultiTargetLauncherGenerator>;
