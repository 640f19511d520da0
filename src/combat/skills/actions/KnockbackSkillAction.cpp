/*
 * Plays the skill animation, waits for its delay and then knocks back enemies around a point of
 * the caster, once per cast. Bind makes the damage processor and UpdateValues refreshes it, so
 * both come before MainRoutine.
 */
#include "combat/skills/actions/KnockbackSkillAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/skills/actions/UnitPoints.h"

void KnockbackSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("knockbackRadius", knockbackRadius)("animDelay", animDelay)("knockbackPointChildIndex", knockbackPointChildIndex);
    fields("damageProcessorGenerator", damageProcessorGenerator)("knockbackGenerator", knockbackGenerator)("vfxSpawn", vfxSpawn);
}

void KnockbackSkillAction::Bind(WorldUnit& unit) { _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit); }

void KnockbackSkillAction::UpdateValues() { _damageProcessor->UpdateValues(); }

Routine KnockbackSkillAction::MainRoutine() {
    GetUnit().GetAnimator().SetState(EAnimatorState::Skill);
    co_await Seconds(_settings.animDelay);
    // Holds the blow until a fixed step, so it comes slightly later than animDelay alone would
    // have it.
    co_await NextFixedStep();
    // The point is looked up after the waits, so the blow lands where the caster is by then.
    KnockbackEffect::DoKnockback(_settings.knockbackRadius, GetUnit().GetEnemyMask(), _settings.vfxSpawn, GetPointOf(GetUnit(), _settings.knockbackPointChildIndex),
                                 _damageProcessor.get(), *_settings.knockbackGenerator, GetUnit());
}
