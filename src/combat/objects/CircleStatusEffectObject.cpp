#include "combat/objects/CircleStatusEffectObject.h"

#include "battle/effects/IEffectable.h"
#include "battle/effects/IStatusEffect.h"
#include "battle/effects/StatusEffectGenerator.h"

void CircleStatusEffectObject::Fields(FieldVisitor& fields) {
    CircleDamageObject::Fields(fields);
    fields("statusEffectGenerator", _statusEffectGenerator);
}

void CircleStatusEffectObject::ApplyEffect(IEffectable& target) const { target.ApplyEffect(_statusEffectGenerator->GenerateStatusEffect()); }
