/*
 * Aims at the target, plays the animation, waits for the blow, aims again and lets AreaHit strike
 * with the collider. Initialize must come before the first strike, since it makes the damage
 * processor and the mask.
 */
#include "battle/attacks/ExtendableAreaAttack.h"

#include "battle/attacks/AreaHit.h"
#include "battle/damage/IDamageProcessor.h"
#include "engine/physics/Collider.h"

void ExtendableAreaAttack::Fields(FieldVisitor& fields) {
    ExtendableAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("damageHitCollider", _damageHitCollider)("damageDelay", _damageDelay);
}

void ExtendableAreaAttack::Initialize(WorldUnit& unit) {
    ExtendableAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
    _hitMask = unit.GetEnemyMask();
    _damageHitCollider->SetEnabled(false);
}

Routine ExtendableAreaAttack::StrikeRoutine() {
    const IDamageable* target = GetTarget();
    Vec2 direction = target ? GetWayTo(*target) : Vec2(GetUnit().GetForward());
    _damageProcessor->UpdateValues();
    PlayAttackAnimation();
    co_await Seconds(_damageDelay);

    // The target may have moved during the delay; if it is gone, the direction from the start
    // still holds.
    if (const IDamageable* now = GetTarget()) direction = GetWayTo(*now);
    AreaHit::Turn(*_damageHitCollider, GetTransform(), direction);
    co_await NextFixedStep();
    // The event comes once a blow, and not at all when Strike reports no hit.
    if (AreaHit::Strike(*_damageHitCollider, _hitMask, *_damageProcessor, _hitResultCols)) InvokeOnDamageEvent();
}
