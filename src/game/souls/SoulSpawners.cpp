/*
 * Each generator hands itself to the spawner it makes, which keeps a reference to read stats and
 * tables before each attack, so the generator must outlive the spawner.
 */
#include "game/souls/SoulSpawners.h"

using Spawner = std::unique_ptr<IDamageObjectSpawner>;

Spawner SoulDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<SoulDamageObjectSpawner>(*this); }
Spawner SoulRotationDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<SoulRotationDamageObjectSpawner>(*this, GetRotationAngle()); }
Spawner SoulScannableDamageObjectSpawnerGenerator::GenerateDamageObjectSpawner() const { return std::make_unique<SoulScannableDamageObjectSpawner>(*this); }
