#pragma once

#include "battle/effects/IEffect.h"
#include "combat/effects/EffectGenerator.h"
#include "framework/entities/EntitySpawn.h"

/// Kills whoever has little health left. What else it does follows only then, or when the hit has killed already.
class ExecutionEffect final : public IEffect {
public:
    ExecutionEffect(double targetHealthRatio, const EffectGenerators& executionEffectGenerators, const EntitySpawn& vfxSpawn);

    void SetCaster(EntityRef<WorldUnit> caster) override;
    void SetTarget(IEffectable& target) override;
    bool Apply() override;
    void Deapply() override {}

private:
    double _targetHealthRatio;
    std::vector<std::unique_ptr<IEffect>> _executionEffects;
    EntitySpawn _vfxSpawn;
    IEffectable* _target = nullptr;
};

class ExecutionEffectGenerator final : public EffectGenerator {
public:
    std::unique_ptr<IEffect> GenerateEffect() const override;

    void Fields(FieldVisitor& fields) override;

private:
    /// From 0 to 1.
    double _targetHealthRatio = 0.0;
    EffectGenerators _executionEffectGenerators;
    EntitySpawn _vfxSpawn;
};
