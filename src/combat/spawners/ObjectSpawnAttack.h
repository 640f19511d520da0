#pragma once

#include "battle/attacks/BaseAttack.h"
#include "combat/spawners/IDamageObjectSpawner.h"

#include <memory>

class DamageObjectSpawnerGenerator;

/// Strikes by what it puts on the field.
class ObjectSpawnAttack final : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

protected:
    Routine AttackRoutine() override;

private:
    /// For an attack: others throw.
    const DamageObjectSpawnerGenerator* _objectSpawnerGenerator = nullptr;
    // Seconds to the first object, and from the last one to the end.
    float _spawnDelay = 0.1f;
    float _delayBeforeAttackFinish = 0.0f;

    std::unique_ptr<IDamageObjectSpawner> _damageObjectSpawner;
    /// The same.
    IAttackDamageObjectSpawner* _attackSpawner = nullptr;
};
