/*
 * Hits one target after a delay, and tells of damage only if there was somebody to hit. The damage
 * values are refreshed when the attack starts, but the target is looked up at the moment of the
 * blow.
 */
#include "battle/attacks/ExtendableMeleeAttack.h"

#include "battle/damage/IDamageProcessor.h"

void ExtendableMeleeAttack::Fields(FieldVisitor& fields) {
    ExtendableAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("damageDelay", _damageDelay);
}

void ExtendableMeleeAttack::Initialize(WorldUnit& unit) {
    ExtendableAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
}

Routine ExtendableMeleeAttack::StrikeRoutine() {
    _damageProcessor->UpdateValues();
    PlayAttackAnimation();
    co_await Seconds(_damageDelay);
    if (IDamageable* target = GetTarget()) {
        _damageProcessor->ProcessDamage(*target);
        InvokeOnDamageEvent();
    }
}
