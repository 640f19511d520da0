#include "combat/objects/CircleStatusEffectObject.h"

#include "battle/effects/IEffectable.h"
#include "battle/effects/IStatusEffect.h"
#include "battle/effects/StatusEffectGenerator.h"

void CircleStatusEffectObject::Fields(FieldVisitor& fields) {
    CircleDamageObject::Fields(fields);
    fields("statusEffectGenerator", _statusEffectGenerator);
}

void CircleStatusEffectObject::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    CircleDamageObject::Initialize(instanceId, game, args);
    _statusEffect = _statusEffectGenerator->GenerateStatusEffect();
}

void CircleStatusEffectObject::ApplyEffect(IEffectable& target) const { target.ApplyEffect(_statusEffect); }
