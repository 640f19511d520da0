/*
 * Holds what attack agents share: their settings, the animator found once on creation, and the
 * attack they serve.
 */
#include "battle/attacks/AttackAgent.h"

#include "battle/attacks/ExtendableAttack.h"
#include "engine/animation/Animator.h"

void AttackAgent::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("attackInterval", _attackInterval)("damageDelay", _damageDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
    fields("damageScale", _damageScale)("attackRange", _attackRange)("attackVFXSpawn", _attackVFXSpawn)("attackVFXSpawnOffset", _attackVFXSpawnOffset);
}

void AttackAgent::OnCreate() {
    WorldGameEntity::OnCreate();
    _animator = GetObject().GetComponentBelow<Animator>();
}

void AttackAgent::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldGameEntity::Initialize(instanceId, game, args);
    // An attack from an earlier use is dropped here, so SetAttack has to come after Initialize.
    _attack = nullptr;
}

void AttackAgent::PlayAttackAnimation() {
    // An agent without an animator still strikes, just without the animation.
    if (_animator) _animator->SetTrigger("Attack");
}
