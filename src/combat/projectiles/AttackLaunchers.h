/*
 * Turns a launcher into one that serves an attack. SetAttack hands over launch point and unit
 * once; UpdateValues then aims at the target the attack has at that moment and refreshes the
 * damage processor, if there is one. SetAttack has to come first, since the other methods work on
 * the attack it stored.
 */
#pragma once

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAttack.h"
#include "combat/projectiles/MultiTargetLauncher.h"
#include "combat/projectiles/NonTargetLaunchers.h"
#include "combat/projectiles/TargetLaunchers.h"

/// A launcher that serves an attack: it shoots at the attack's target.
template <class Launcher>
class AttackLauncher : public Launcher, public IAttackProjectileLauncher {
public:
    using Launcher::Launcher;

    void SetAttack(IAttack& attack) override {
        _attack = &attack;
        // The base is a template parameter, so its members are only found through `this->`.
        this->SetLaunchPoint(attack.GetAttackPoint());
        this->SetUnit(attack.GetUnit());
    }

    void UpdateValues() override {
        this->AimAt(_attack->GetTarget());
        if (const auto& damageProcessor = this->GetProjectileInitializationArgs().damageProcessor) damageProcessor->UpdateValues();
    }

protected:
    // Valid only after SetAttack, and as long as the attack lives.
    IAttack& GetAttack() const { return *_attack; }

private:
    /// It owns this launcher.
    IAttack* _attack = nullptr;
};

using AttackNonTargetForwardLauncher = AttackLauncher<NonTargetForwardLauncher>;
using AttackNonTargetCircularLauncher = AttackLauncher<NonTargetCircularLauncher>;
using AttackNonTargetCircleLauncher = AttackLauncher<NonTargetCircleLauncher>;
using AttackSingleTracerTargetLauncher = AttackLauncher<SingleTracerLauncher>;
using AttackMultiTracerTargetLauncher = AttackLauncher<MultiTracerLauncher>;
