/*
 * Makes a new effect from each generator, in list order and without asking IsTriggered; an empty
 * list gives an empty vector.
 */
#include "combat/effects/EffectGenerator.h"

#include "battle/effects/IEffect.h"

std::vector<std::unique_ptr<IEffect>> EffectGenerators::GenerateAll() const {
    std::vector<std::unique_ptr<IEffect>> effects;
    for (const EffectGenerator* generator : generators) effects.push_back(generator->GenerateEffect());
    return effects;
}
