/*
 * Strikes the current target once per attack, through a damage processor made when the pet spawns.
 * Each attack first refreshes the processor and sets what its hits do at this awakening, then
 * plays the animation, waits, strikes and waits again.
 */
#include "game/souls/SoulMeleeAttack.h"

#include "battle/units/WorldPet.h"
#include "combat/damage/AwakeningTables.h"

void SoulMeleeAttack::Fields(FieldVisitor& fields) {
    SoulAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("damageDelay", _damageDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
    fields("overrideAwakeningStatusEffectProcessors", _overrideAwakeningStatusEffectProcessors);
    fields("awakeningStatusEffectProcessors", _awakeningStatusEffectProcessors);
    fields("overrideAwakeningEffectProcessors", _overrideAwakeningEffectProcessors)("awakeningEffectProcessors", _awakeningEffectProcessors);
}

void SoulMeleeAttack::Initialize(WorldUnit& unit) {
    SoulAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
}

void SoulMeleeAttack::UpdateValues() {
    _damageProcessor->UpdateValues();
    // With both switches on and no entry here for awakening 4, the second list is asked. An entry
    // here ends the search.
    if (_overrideAwakeningStatusEffectProcessors && SetEffectProcessorAt(*_damageProcessor, _awakeningStatusEffectProcessors, GetAwakening())) return;
    if (_overrideAwakeningEffectProcessors) SetEffectProcessorAt(*_damageProcessor, _awakeningEffectProcessors, GetAwakening());
}

Routine SoulMeleeAttack::AttackRoutine() {
    UpdateValues();
    PlayAttackAnimation();
    co_await Seconds(_damageDelay);
    // Asked after the delay, so a target lost meanwhile takes no blow, yet the attack still runs
    // to its end.
    if (IDamageable* target = GetTarget()) _damageProcessor->ProcessDamage(*target);
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
