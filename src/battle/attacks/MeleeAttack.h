#pragma once

#include "battle/attacks/BaseAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

#include <memory>

class IDamageProcessor;

/// Strikes whoever is its target in the moment of the blow, near or far.
class MeleeAttack : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

protected:
    Routine AttackRoutine() override;
    virtual void HandleBegun() { PlayAttackAnimation(); }
    /// Whether it hits anybody or not.
    virtual void HandleStruck() {}

private:
    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    /// Seconds from the start to the blow.
    float _damageDelay = 0.1f;
    /// And from there to the end.
    float _delayBeforeAttackFinish = 0.1f;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

class HeroMeleeAttack final : public MeleeAttack {};
