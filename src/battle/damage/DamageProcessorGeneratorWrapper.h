#pragma once

#include "battle/damage/DamageProcessorGenerator.h"
#include "battle/effects/StatusEffectProcessor.h"

#include <memory>

/// How the data of everything that hits says what its hits are, and what they do besides.
class DamageProcessorGeneratorWrapper {
public:
    /// Some owners do without.
    bool HasGenerator() const { return _damageProcessorGenerator != nullptr; }
    std::shared_ptr<IDamageProcessor> GenerateDamageProcessor(WorldUnit& dealer) const;

    void Fields(FieldVisitor& fields) {
        fields("damageProcessorGenerator", _damageProcessorGenerator)("statusEffectProcessor", _statusEffectProcessor);
    }

private:
    const DamageProcessorGenerator* _damageProcessorGenerator = nullptr;
    StatusEffectProcessor _statusEffectProcessor;
};
