#pragma once

#include "battle/attacks/BaseAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

#include <memory>

class IDamageProcessor;

/// A blow that shakes the camera, whether it hits or not.
class PlayerAttack final : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

private:
    Routine AttackRoutine() override;

    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    float _damageDelay = 0.1f;
    float _delayBeforeAttackFinish = 0.1f;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};
