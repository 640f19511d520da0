/*
 * Chooses the spawner that belongs to each kind of data and names the fields that this data is
 * made of. Each call makes a new spawner, owned by the caller, which keeps a reference to its
 * generator and reads from it later, so the generator has to outlive it. The Multiple type counts
 * only for the plain and the skill generator; the other kinds ignore it.
 */
#include "combat/spawners/DamageObjectSpawnerGenerator.h"

#include "combat/spawners/SkillDamageObjectSpawners.h"

using Spawner = std::unique_ptr<IDamageObjectSpawner>;

Spawner DamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const {
    if (_spawnerType == EDamageObjectSpawnerType::Multiple) return std::make_unique<MultipleDamageObjectSpawner>(*this);
    return std::make_unique<DamageObjectSpawner>(*this);
}

Spawner AttackDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<AttackDamageObjectSpawner>(*this); }
Spawner DetectDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<DetectDamageObjectSpawner>(*this); }
// The angle is copied into the spawner, while the object to spawn is still read from the generator
// at each shot.
Spawner RotationDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<RotationDamageObjectSpawner>(*this, _rotationAngle); }
// Its rounds end at once, so an owner can await it like the others; only the delays between
// repeats still pass.
Spawner CircularDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<NoDamageObjectSpawner>(*this); }
Spawner ScannableDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<ScannableDamageObjectSpawner>(*this); }
Spawner SkillScannableDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<SkillScannableDamageObjectSpawner>(*this); }

Spawner SkillDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const {
    // The same choice as in the plain generator, but with spawners that know their skill and grow
    // with its awakening.
    if (GetSpawnerType() == EDamageObjectSpawnerType::Multiple) return std::make_unique<SkillMultipleDamageObjectSpawner>(*this);
    return std::make_unique<SkillDamageObjectSpawner>(*this);
}

void DamageObjectSpawnerGenerator::Fields(FieldVisitor& fields) {
    fields("spawnerType", _spawnerType)("objectSpawn", _objectSpawn)("doStats", _doStats)("damageProcessorGenerator", _damageProcessorGenerator);
    fields("spawnOffset", _spawnOffset)("multipleDoSpawns", _multipleDoSpawns)("multipleDoStats", _multipleDoStats)("randomRadius", _randomRadius);
}

void RotationDamageObjectSpawnerGenerator::Fields(FieldVisitor& fields) {
    // Without the base's fields, this kind would lose its object, stats and processor.
    DamageObjectSpawnerGenerator::Fields(fields);
    fields("rotationAngle", _rotationAngle);
}

void CircularDamageObjectSpawnerGenerator::Fields(FieldVisitor& fields) {
    DamageObjectSpawnerGenerator::Fields(fields);
    fields("circularMaxAngle", _circularMaxAngle);
}

void ScannableDamageObjectSpawnerGenerator::Fields(FieldVisitor& fields) {
    DamageObjectSpawnerGenerator::Fields(fields);
    fields("randomPointRadius", _randomPointRadius)("scanEnabled", _scanEnabled)("scanRadius", _scanRadius);
}
