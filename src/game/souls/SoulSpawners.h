/*
 * Ties damage object spawners to a soul attack: generators hold authored stats and growth tables,
 * and the spawners work out their current stats from both. SetAttack must come before
 * UpdateValues, which reads soul and awakening from the attack. UpdateValues has to run before
 * each attack for a change in either to count.
 */
#pragma once

#include "battle/units/WorldUnit.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/ScannableDamageObjectSpawner.h"
#include "game/souls/SoulParts.h"
#include "game/souls/SoulStats.h"

template <class Base>
using SoulDOGeneratorT = SoulGeneratorT<Base, SoulDOStats, AwakeningDOStats>;

class SoulDamageObjectSpawnerGenerator final : public SoulDOGeneratorT<DamageObjectSpawnerGenerator> {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

class SoulRotationDamageObjectSpawnerGenerator final : public SoulDOGeneratorT<RotationDamageObjectSpawnerGenerator> {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

class SoulScannableDamageObjectSpawnerGenerator final : public SoulDOGeneratorT<ScannableDamageObjectSpawnerGenerator> {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

/// A spawner that serves a soul attack.
template <class Spawner, class Generator>
class SoulSpawner : public Spawner, public ISoulDamageObjectSpawner {
public:
    // The rotation spawner gets its angle through here; the others pass nothing more.
    template <class... More>
    explicit SoulSpawner(const Generator& generator, More... more) : Spawner(generator, more...), _soulGenerator(generator) {}

    void SetAttack(SoulAttack& attack) override {
        _attack = &attack;
        this->SetUnit(attack.GetUnit());
    }

    void UpdateValues() override {
        // Overwrites the current stats with the authored ones and then adds the growth, so
        // anything else written to them is lost. A null processor is allowed.
        _soulGenerator.GetTables().Update(this->GetDOStats(), _soulGenerator.GetDOStats(), this->_args->damageProcessor.get(), *_attack);
    }

private:
    const Generator& _soulGenerator;
    /// It owns this spawner, or an extension beside it does.
    SoulAttack* _attack = nullptr;
};

using SoulDamageObjectSpawner = SoulSpawner<DamageObjectSpawner, SoulDamageObjectSpawnerGenerator>;
using SoulRotationDamageObjectSpawner = SoulSpawner<RotationDamageObjectSpawner, SoulRotationDamageObjectSpawnerGenerator>;

/// Around the pet.
class SoulScannableDamageObjectSpawner final : public SoulSpawner<ScannableDamageObjectSpawner, SoulScannableDamageObjectSpawnerGenerator> {
public:
    using SoulSpawner::SoulSpawner;

    void UpdateValues() override {
        // The pet may have moved since the last attack, so the scan point is taken anew each time;
        // without a unit the last one stays.
        if (GetUnit()) SetScanPoint(GetUnit()->GetTransform().GetPosition());
        SoulSpawner::UpdateValues();
    }
};
