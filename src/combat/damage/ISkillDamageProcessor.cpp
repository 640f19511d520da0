/*
 * Hands a skill's stats to a processor if a cast finds that it follows skills; a null processor
 * makes the cast null too.
 */
#include "combat/damage/ISkillDamageProcessor.h"

#include "battle/damage/IDamageProcessor.h"
#include "progression/skills/ISkill.h"

void ISkillDamageProcessor::SetSkill(IDamageProcessor* damageProcessor, const ISkill* skill) {
    auto* skillProcessor = dynamic_cast<ISkillDamageProcessor*>(damageProcessor);
    if (skillProcessor && skill) skillProcessor->SetSkillStats(skill->GetSkillStats());
}
