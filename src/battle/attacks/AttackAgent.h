#pragma once

#include "battle/entities/WorldGameEntity.h"
#include "framework/entities/EntitySpawn.h"

#include <memory>

class Animator;
class ExtendableAttack;
class IDamageProcessor;

/// Strikes in place of an extendable attack, in its own way. Whoever spawns it gives it its numbers, its damage, and the
/// attack that it serves (ExtendableAttack::SetAttackAgent).
class AttackAgent : public WorldGameEntity {
public:
    void SetAttackInterval(float seconds) { _attackInterval = seconds; }
    /// Of the area that it strikes, and of its effect.
    void SetDamageScale(float scale) { _damageScale = scale; }
    void SetDamageProcessor(std::shared_ptr<IDamageProcessor> damageProcessor) { _damageProcessor = std::move(damageProcessor); }

    float GetSqrAttackRange() const { return _attackRange * _attackRange; }
    double GetNextAttackTime() const { return _nextAttackTime; }

    virtual void SetAttack(ExtendableAttack& attack) { _attack = &attack; }
    /// One attack; it runs inside that of the attack.
    virtual Routine AttackRoutine() = 0;

    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

protected:
    void PlayAttackAnimation();

    float _attackInterval = 0.0f;
    float _delayBeforeAttackFinish = 0.1f;
    float _damageDelay = 0.0f;
    float _damageScale = 0.0f;
    EntitySpawn _attackVFXSpawn;
    /// Along the direction of the blow.
    Vec3 _attackVFXSpawnOffset{0.0f};

    Ref<ExtendableAttack> _attack;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    double _nextAttackTime = 0.0;

private:
    float _attackRange = 0.0f;
    Ref<Animator> _animator;
};
