#pragma once

#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/DoStats.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "framework/entities/EntitySpawn.h"

class DamageObjectSpawnerGenerator;
class Game;

/// Places its objects where its owner says. Other kinds know better places.
class DamageObjectSpawner : public IDamageObjectSpawner {
public:
    explicit DamageObjectSpawner(const DamageObjectSpawnerGenerator& generator);

    void SetSpawnPosition(Vec3 position) override { _spawnPosition = position; }
    void SetSpawnRotation(Quat rotation) override { _spawnRotation = rotation; }
    DoStats& GetDOStats() override { return *_args->doStats; }
    DamageObjectInitializationArgs& GetDOInitializationArgs() override { return *_args; }
    void SetDOInitializationArgs(std::unique_ptr<DamageObjectInitializationArgs> args) override;
    WorldUnit* GetUnit() const override { return _args->unit.Get(); }
    void SetUnit(WorldUnit& unit) override;
    Routine SpawnRoutine(OnSpawned onSpawned) override;

protected:
    /// One round.
    virtual Routine SpawnOneShotRoutine(OnSpawned onSpawned);
    virtual Vec3 GetSpawnPosition() const { return _spawnPosition; }
    virtual Quat GetSpawnRotation() const { return _spawnRotation; }
    /// Before its owner hears of it.
    virtual void HandleSpawned(WorldGameEntity& object) {}

    /// The processor that the data names; where it names none, that of the arguments stays.
    void Bind(DamageObjectInitializationArgs& args, WorldUnit& unit) const;
    /// Seconds to wait before this object of a round; 0: it comes together with the one before.
    float GetWaitBefore(int index) const { return index > 0 ? _args->doStats->spawnInterval : 0.0f; }
    /// Nothing comes of it once the battle is over.
    void Spawn(const EntitySpawn& spawn, Vec3 position, Quat rotation, const DamageObjectInitializationArgs& args, const OnSpawned& onSpawned);
    const EntitySpawn& GetObjectSpawn() const;

    std::unique_ptr<DamageObjectInitializationArgs> _args;

private:
    const DamageObjectSpawnerGenerator& _generator;
    Ref<Game> _game;
    Vec3 _spawnPosition{0.0f};
    Quat _spawnRotation;
};

/// Different objects at one place, a little before the unit.
class MultipleDamageObjectSpawner : public DamageObjectSpawner {
public:
    explicit MultipleDamageObjectSpawner(const DamageObjectSpawnerGenerator& generator);

    void SetUnit(WorldUnit& unit) override;

protected:
    Routine SpawnOneShotRoutine(OnSpawned onSpawned) override;

    /// The arguments of the object at this place; those of the first are the spawner's own.
    DamageObjectInitializationArgs& GetArgsAt(size_t index) { return index == 0 ? *_args : *_furtherArgs.at(index - 1); }
    size_t GetObjectCount() const { return _objectCount; }

private:
    const DamageObjectSpawnerGenerator& _generator;
    size_t _objectCount;
    std::vector<std::unique_ptr<DamageObjectInitializationArgs>> _furtherArgs;
};

/// Each object is turned a little further.
class RotationDamageObjectSpawner : public DamageObjectSpawner {
public:
    RotationDamageObjectSpawner(const DamageObjectSpawnerGenerator& generator, float rotationAngle)
        : DamageObjectSpawner(generator), _rotationAngle(rotationAngle) {}

protected:
    Routine SpawnOneShotRoutine(OnSpawned onSpawned) override;

private:
    /// Degrees.
    float _rotationAngle;
};

/// For data of kinds that don't exist yet.
class NoDamageObjectSpawner final : public DamageObjectSpawner {
public:
    using DamageObjectSpawner::DamageObjectSpawner;

protected:
    Routine SpawnOneShotRoutine(OnSpawned) override { co_return; }
};

class DetectDamageObjectSpawner final : public DamageObjectSpawner {
public:
    using DamageObjectSpawner::DamageObjectSpawner;
};

/// At the point from which an attack strikes.
class AttackDamageObjectSpawner : public DamageObjectSpawner, public IAttackDamageObjectSpawner {
public:
    using DamageObjectSpawner::DamageObjectSpawner;

    void SetAttack(IAttack& attack) override;
    void UpdateValues() override;

private:
    IAttack* _attack = nullptr;
};
