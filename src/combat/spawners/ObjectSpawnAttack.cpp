/*
 * An attack that leaves its damage to a spawner: made and tied to the attack once, then brought up
 * to date and run at each strike.
 */
#include "combat/spawners/ObjectSpawnAttack.h"

#include "combat/spawners/DamageObjectSpawnerGenerator.h"

#include <stdexcept>

void ObjectSpawnAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("objectSpawnerGenerator", _objectSpawnerGenerator)("spawnDelay", _spawnDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
}

void ObjectSpawnAttack::Initialize(WorldUnit& unit) {
    // Comes first, since SetAttack below asks this attack for its unit.
    BaseAttack::Initialize(unit);
    _damageObjectSpawner = _objectSpawnerGenerator->GenerateDamageObjectSpawner();
    _attackSpawner = dynamic_cast<IAttackDamageObjectSpawner*>(_damageObjectSpawner.get());
    if (!_attackSpawner) throw std::logic_error("ObjectSpawnAttack :: its spawner serves no attack: " + GetObject().GetName());
    _attackSpawner->SetAttack(*this);
}

Routine ObjectSpawnAttack::AttackRoutine() {
    // Damage and place are fixed here, before the delay, and hold for all repeats of this strike.
    _attackSpawner->UpdateValues();
    PlayAttackAnimation();
    co_await Seconds(_spawnDelay);
    co_await _damageObjectSpawner->SpawnRoutine();
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
