/*
 * Rolls for each generator at a hit and carries out those that trigger, in list order. An effect
 * gets its damage, caster and target before Apply, which relies on them.
 */
#include "combat/effects/EffectProcessor.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IDamageDealer.h"
#include "battle/effects/IEffect.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/EffectGenerator.h"

void EffectProcessor::ProcessEffect(IEffectable* target, IDamageProcessor& damageProcessor) {
    if (!target) return;
    for (const EffectGenerator* generator : _effectGenerators) {
        if (!generator->IsTriggered()) continue;
        const auto effect = generator->GenerateEffect();
        // The clone comes without its effect processor, or the damage that this effect deals would
        // set off the same effects again.
        if (auto* dealer = dynamic_cast<IDamageDealer*>(effect.get())) dealer->SetDamageProcessor(damageProcessor.Clone(false));
        effect->SetCaster({damageProcessor.GetDealer(), damageProcessor.GetDealerInstanceId()});
        effect->SetTarget(*target);
        effect->Apply();
    }
}
