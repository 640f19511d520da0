/*
 * Plugs a single-target blow into ExtendableAttack, whose AttackRoutine runs it unless an agent
 * has taken over.
 */
#pragma once

#include "battle/attacks/ExtendableAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

#include <memory>

class IDamageProcessor;

/// Strikes its target.
class ExtendableMeleeAttack final : public ExtendableAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

private:
    Routine StrikeRoutine() override;

    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    float _damageDelay = 0.1f;
    // Null until Initialize makes it, so no strike may come earlier.
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};
