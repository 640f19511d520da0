/*
 * Rolls each configured generator against one target and hands over the effects that come of it.
 * Both public calls meet in Process: a hit brings its damage processor and leaves the duration to
 * the effect, a call without a hit brings a duration and no damage processor.
 */
#include "battle/effects/StatusEffectProcessor.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IDamageDealer.h"
#include "battle/effects/IEffectable.h"
#include "battle/effects/IStatusEffect.h"
#include "battle/units/WorldUnit.h"

void StatusEffectProcessor::ProcessEffect(IEffectable* target, IDamageProcessor& damageProcessor) {
    // The dealer goes with the instance id the hit recorded, so one whose life is over reads as
    // null.
    Process(target, {damageProcessor.GetDealer(), damageProcessor.GetDealerInstanceId()}, &damageProcessor, std::nullopt);
}

void StatusEffectProcessor::ProcessEffect(IEffectable* target, EntityRef<WorldUnit> caster, float duration) const {
    Process(target, caster, nullptr, duration);
}

void StatusEffectProcessor::Process(IEffectable* target, const EntityRef<WorldUnit>& caster, const IDamageProcessor* damageProcessor,
                                    std::optional<float> duration) const {
    if (!target || !target->IsActiveAndEnabled()) return;
    for (const StatusEffectGenerator* generator : _statusEffectGenerators) {
        // Whoever is immune costs no throw of the dice.
        if (target->IsImmune(generator->GetEffectStatus()) || !generator->IsTriggered()) continue;
        auto effect = generator->GenerateStatusEffect();
        if (duration) effect->SetDuration(*duration);
        // An effect that deals damage gets a clone, since it may outlast the hit.
        if (auto* dealer = dynamic_cast<IDamageDealer*>(effect.get()); dealer && damageProcessor) dealer->SetDamageProcessor(damageProcessor->Clone(false));
        effect->SetCaster(caster);
        target->ApplyEffect(std::move(effect));
    }
}
