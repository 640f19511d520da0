/*
 * Makes the processor for a dealer's hits and throws when no generator is set, so owners that may
 * lack one must ask HasGenerator first.
 */
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

#include "battle/damage/IDamageProcessor.h"

#include <stdexcept>

std::shared_ptr<IDamageProcessor> DamageProcessorGeneratorWrapper::GenerateDamageProcessor(WorldUnit& dealer) const {
    if (!_damageProcessorGenerator) throw std::logic_error("DamageProcessorGeneratorWrapper :: no generator is set");
    auto processor = _damageProcessorGenerator->GenerateDamageProcessor(dealer);
    // A copy, so the processor doesn't share the authored effect object.
    if (_statusEffectProcessor.IsValid()) processor->SetEffectProcessor(std::make_shared<StatusEffectProcessor>(_statusEffectProcessor));
    return processor;
}
