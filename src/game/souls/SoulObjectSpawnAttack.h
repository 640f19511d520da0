#pragma once

#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "engine/core/Event.h"
#include "game/souls/SoulAttack.h"
#include "game/souls/SoulAttack_Extensions.h"

class ISoulDamageObjectSpawner;
class WorldGameEntity;

/// A pet that strikes by what it puts on the field. More soul, more or larger objects: its spawner says what grows.
class SoulObjectSpawnAttack final : public SoulAttack {
public:
    using Extension = SoulAttack_Extensions<SoulObjectSpawnAttack>;

    /// Each time that it has begun to spawn.
    Event<> OnObjectSpawnedEvent;

    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;
    void Fields(FieldVisitor& fields) override;

    const DamageObjectSpawnerGenerator& GetObjectSpawnerGenerator() const { return *_objectSpawnerGenerator; }
    IDamageObjectSpawner& GetDamageObjectSpawner() const { return *_damageObjectSpawner; }
    /// For objects that appear beside those of this attack.
    Quat GetSpawnRotation() const;

protected:
    Routine AttackRoutine() override;

private:
    Quat GetRotation(Vec3 tilt) const;
    void PlaceSpawner(Vec2& targetPosition) const;
    void Keep(IDamageObject& object);
    void DespawnObjects();
    void FindTarget();

    /// For a soul attack: others throw.
    const DamageObjectSpawnerGenerator* _objectSpawnerGenerator = nullptr;
    EObjectSpawnPoint _spawnPoint = EObjectSpawnPoint::None;
    EObjectSpawnRotation _spawnRotation = EObjectSpawnRotation::None;
    // Seconds to the first object, and from the last one to the end.
    float _spawnDelay = 0.1f;
    float _delayBeforeAttackFinish = 0.0f;
    /// Its objects go when it ends.
    bool _manageObject = false;

    std::vector<Extension*> _extensions;
    std::unique_ptr<IDamageObjectSpawner> _damageObjectSpawner;
    /// The same.
    ISoulDamageObjectSpawner* _soulSpawner = nullptr;
    std::vector<EntityRef<WorldGameEntity>> _spawnedObjects;
};
