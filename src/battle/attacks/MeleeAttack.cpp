/*
 * Runs a blow in a fixed order: refresh the damage values, HandleBegun, wait, hit the target if
 * there is one, HandleStruck, wait again. Subclasses change what is seen through the two hooks and
 * leave the timing alone.
 */
#include "battle/attacks/MeleeAttack.h"

#include "battle/damage/IDamageProcessor.h"

void MeleeAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("damageDelay", _damageDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
}

void MeleeAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
}

Routine MeleeAttack::AttackRoutine() {
    _damageProcessor->UpdateValues();
    HandleBegun();
    co_await Seconds(_damageDelay);
    if (IDamageable* target = GetTarget()) _damageProcessor->ProcessDamage(*target);
    HandleStruck();
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
