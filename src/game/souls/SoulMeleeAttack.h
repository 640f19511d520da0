#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/effects/EffectGenerator.h"
#include "combat/effects/EffectProcessor.h"
#include "game/souls/SoulAttack.h"

#include <memory>

class IDamageProcessor;

/// A pet's bite or blow. It needs no soul; what it does besides its damage may change with the pet's awakening.
class SoulMeleeAttack final : public SoulAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

protected:
    Routine AttackRoutine() override;

private:
    void UpdateValues();

    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    /// Seconds from the start to the blow.
    float _damageDelay = 0.1f;
    /// And from there to the end.
    float _delayBeforeAttackFinish = 0.1f;
    // By awakening. The first that has an entry for it wins; without any, the hits do what they always do.
    bool _overrideAwakeningStatusEffectProcessors = false;
    std::vector<StatusEffectProcessor> _awakeningStatusEffectProcessors;
    bool _overrideAwakeningEffectProcessors = false;
    std::vector<EffectProcessor> _awakeningEffectProcessors;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
};
