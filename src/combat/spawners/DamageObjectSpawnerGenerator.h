/*
 * Holds the authored side of spawning: what to spawn, with which stats and processor, and where. A
 * generator is only read while spawners work; what changes in battle lives in the arguments of
 * each spawner, so several owners can share one generator. Kinds differ by overriding the factory
 * method and adding fields to those of the base. What skills need is layered on by a template, so
 * that it fits both the plain and the scanning kind without a common skill base.
 */
#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/damage/AwakeningTables.h"
#include "combat/objects/AwakeningDOStats.h"
#include "combat/objects/DoStats.h"
#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"

class IDamageObjectSpawner;

enum class EDamageObjectSpawnerType { Default, Multiple };
/// None and Target: the middle of the field.
enum class EObjectSpawnPoint { None, AttackPoint, Target, Attached, Random };
// Only Forward turns an object with its unit; the other values all give the default rotation.
enum class EObjectSpawnRotation { None, Identity, Forward, Flip };

/// The data that spawners of damage objects are made from, one for each owner.
class DamageObjectSpawnerGenerator : public Asset {
public:
    // The new spawner refers back to this asset, which therefore has to live longer.
    virtual std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const;
    /// What a skill shows as its damage at a level.
    virtual int64_t GetDamageAt(int32_t level) const { return _doStats.damage; }

    EDamageObjectSpawnerType GetSpawnerType() const { return _spawnerType; }
    const EntitySpawn& GetObjectSpawn() const { return _objectSpawn; }
    const DoStats& GetDOStats() const { return _doStats; }
    const DamageProcessorGeneratorWrapper& GetDamageProcessorGenerator() const { return _damageProcessorGenerator; }
    float GetSpawnOffset() const { return _spawnOffset; }
    const std::vector<EntitySpawn>& GetMultipleDoSpawns() const { return _multipleDoSpawns; }
    const std::vector<DoStats>& GetMultipleDOStats() const { return _multipleDoStats; }
    float GetRandomRadius() const { return _randomRadius; }

    void Fields(FieldVisitor& fields) override;

private:
    // Read by the plain and the skill generator when they choose a spawner.
    EDamageObjectSpawnerType _spawnerType = EDamageObjectSpawnerType::Default;
    EntitySpawn _objectSpawn;
    // With the Multiple type, the entries of _multipleDoStats take its place for spawning, as long
    // as there is at least one pair.
    DoStats _doStats;
    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    // Distance from the spawn position along the spawn rotation; only the spawners of several
    // objects use it.
    float _spawnOffset = 0.0f;
    // Paired by index with _multipleDoStats. The shorter list decides: three spawns and two stats
    // give two objects.
    std::vector<EntitySpawn> _multipleDoSpawns;
    std::vector<DoStats> _multipleDoStats;
    // Around the unit, for the spawn point Random. The scanning kinds have a radius of their own.
    float _randomRadius = 0.0f;
};

class AttackDamageObjectSpawnerGenerator final : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

// Its spawner behaves just like the plain one, but ignores the Multiple type.
class DetectDamageObjectSpawnerGenerator final : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

class RotationDamageObjectSpawnerGenerator : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;

    /// Degrees.
    float GetRotationAngle() const { return _rotationAngle; }

    void Fields(FieldVisitor& fields) override;

private:
    // Added once more for each further object of a round: 0, 15, 30 degrees for a value of 15.
    float _rotationAngle = 0.0f;
};

/// There is no such spawner yet: nothing appears.
class CircularDamageObjectSpawnerGenerator final : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
    void Fields(FieldVisitor& fields) override;

private:
    float _circularMaxAngle = 0.0f;
};

class ScannableDamageObjectSpawnerGenerator : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;

    float GetRandomPointRadius() const { return _randomPointRadius; }
    bool IsScanEnabled() const { return _scanEnabled; }
    float GetScanRadius() const { return _scanRadius; }

    void Fields(FieldVisitor& fields) override;

private:
    // Around the scan point, for the places that the scan leaves open.
    float _randomPointRadius = 0.0f;
    // When off, all places are random and _scanRadius has no effect.
    bool _scanEnabled = false;
    float _scanRadius = 0.0f;
};

using DOAwakeningTables = AwakeningTables<AwakeningDOStats>;

/// What every generator for skills has besides.
template <class Base>
class SkillDOGeneratorT : public Base {
public:
    // The level's value is added to the authored damage, not put in its place: 100 authored and 25
    // from the table show 125.
    int64_t GetDamageAt(int32_t level) const override { return this->GetDOStats().damage + _tables.levelStats.damage.GetValueAt(level); }

    EObjectSpawnPoint GetSpawnPoint() const { return _spawnPoint; }
    EObjectSpawnRotation GetSpawnRotation() const { return _spawnRotation; }
    const DOAwakeningTables& GetTables() const { return _tables; }

    void Fields(FieldVisitor& fields) override {
        Base::Fields(fields);
        fields("spawnPoint", _spawnPoint)("spawnRotation", _spawnRotation);
        // The tables put their fields beside the others, not under a name of their own, so their
        // names must not clash with those of the base.
        _tables.Fields(fields);
    }

private:
    EObjectSpawnPoint _spawnPoint = EObjectSpawnPoint::None;
    EObjectSpawnRotation _spawnRotation = EObjectSpawnRotation::None;
    // Used twice: by level for the damage shown, and by awakening for the stats and effects of a
    // cast.
    DOAwakeningTables _tables;
};

class SkillDamageObjectSpawnerGenerator : public SkillDOGeneratorT<DamageObjectSpawnerGenerator> {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

// The template sits on top of the scanning generator, so this kind has the scan fields as well as
// those for skills.
class SkillScannableDamageObjectSpawnerGenerator final : public SkillDOGeneratorT<ScannableDamageObjectSpawnerGenerator> {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};
