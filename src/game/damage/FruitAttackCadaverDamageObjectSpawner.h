/*
 * Declares a spawner that depends on the attack it is given, and its generator. SetAttack has to
 * come before spawning, since it fills the summoner.
 */
#pragma once

#include "combat/spawners/DamageObjectSpawner.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"

class PetSummoner;

/// A fruit strikes where cadavers lie. They stay.
class FruitAttackCadaverDamageObjectSpawner final : public AttackDamageObjectSpawner {
public:
    using AttackDamageObjectSpawner::AttackDamageObjectSpawner;

    void SetAttack(IAttack& attack) override;

protected:
    Routine SpawnOneShotRoutine(OnSpawned onSpawned) override;

private:
    // Empty when the fruit has no hero; then nothing is spawned.
    Ref<PetSummoner> _summoner;
};

class FruitAttackCadaverDamageObjectSpawnerGenerator final : public DamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};
