#pragma once

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/WorldUnit.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "combat/projectiles/SkillLauncherGenerators.h"
#include "combat/projectiles/NonTargetLaunchers.h"
#include "combat/projectiles/TargetLaunchers.h"
#include "progression/skills/ISkill.h"

/// A launcher that serves a skill: it starts at the unit itself, and grows with the skill.
template <class Launcher, class Generator>
class SkillLauncher : public Launcher, public ISkillProjectileLauncher {
public:
    explicit SkillLauncher(const Generator& generator) : Launcher(generator), _skillGenerator(generator) {}

    void SetSkill(ISkill& skill) override { _skill = &skill; }

    void SetUnit(WorldUnit& unit) override {
        Launcher::SetUnit(unit);
        this->SetLaunchPoint(&unit.GetObject());
        // Without a skill it works like any other launcher.
        ISkillDamageProcessor::SetSkill(GetDamageProcessor(), _skill);
    }

    void UpdateValues() override {
        const int32_t awakening = _skill->GetAwakening();
        // From the beginning each time, or it would grow with every cast.
        this->GetLauncherStats() = _skillGenerator.GetLauncherStats();
        _skillGenerator.AddAwakeningTo(this->GetLauncherStats(), awakening);
        if (IDamageProcessor* damageProcessor = GetDamageProcessor()) {
            damageProcessor->UpdateValues();
            _skillGenerator.GetTables().SetEffectProcessor(*damageProcessor, awakening);
        }
    }

private:
    IDamageProcessor* GetDamageProcessor() { return this->GetProjectileInitializationArgs().damageProcessor.get(); }

    const Generator& _skillGenerator;
    ISkill* _skill = nullptr;
};

using SkillSingleTracerTargetLauncher = SkillLauncher<SingleTracerLauncher, SkillTargetLauncherGenerator>;
using SkillMultiTracerTargetLauncher = SkillLauncher<MultiTracerLauncher, SkillTargetLauncherGenerator>;
using CadaverConsumeSkillSingleTracerTargetLauncher = SkillSingleTracerTargetLauncher;

/// Towards the target of the unit's attack, or to where the unit looks.
class SkillNonTargetCircularLauncher final : public SkillLauncher<NonTargetCircularLauncher, SkillNonTargetLauncherGenerator> {
public:
    using SkillLauncher::SkillLauncher;

    void UpdateValues() override;
};

/// One projectile rises from each cadaver that it finds, and the cadaver is gone.
class CadaverConsumeSkillMultiTracerTargetLauncher final : public SkillMultiTracerTargetLauncher {
public:
    using SkillLauncher::SkillLauncher;

protected:
    Volley BeginVolley() override;
};
