#include "battle/attacks/PlayerAttack.h"

#include "battle/cameras/CameraShaker.h"
#include "battle/damage/IDamageProcessor.h"

void PlayerAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("damageDelay", _damageDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
}

void PlayerAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
}

Routine PlayerAttack::AttackRoutine() {
    _damageProcessor->UpdateValues();
    co_await Seconds(_damageDelay);
    if (IDamageable* target = GetTarget()) _damageProcessor->ProcessDamage(*target);
    CameraShaker::Shake();
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
