/*
 * Adds a status effect to the hits of its base class. The base hit comes first, then the effect,
 * with the same damage processor. Without a generator, or on a target that has no effectable,
 * there is no effect.
 */
#include "combat/objects/CircleStatusEffectObject.h"

#include "battle/effects/IEffectable.h"
#include "battle/effects/StatusEffectProcessor.h"
#include "battle/units/IDamageable.h"

void CircleStatusEffectObject::Fields(FieldVisitor& fields) {
    CircleDamageObject::Fields(fields);
    fields("statusEffectGenerator", _statusEffectGenerator);
}

void CircleStatusEffectObject::Hit(IDamageable& target) {
    CircleDamageObject::Hit(target);
    if (IEffectable* effectable = target.GetEffectable()) ApplyEffect(*effectable);
}

void CircleStatusEffectObject::ApplyEffect(IEffectable& target) {
    if (_statusEffectGenerator) StatusEffectProcessor(*_statusEffectGenerator).ProcessEffect(&target, *GetDamageProcessor());
}
