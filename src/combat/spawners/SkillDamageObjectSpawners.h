#pragma once

#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/ScannableDamageObjectSpawner.h"

/// Where the objects of a skill appear, and how they follow its unit.
class SkillSpawnPlace {
public:
    explicit SkillSpawnPlace(const SkillDamageObjectSpawnerGenerator& generator) : _generator(generator) {}

    Vec3 GetPosition(const WorldUnit& unit) const;
    Quat GetRotation(const WorldUnit& unit) const;
    void Attach(WorldGameEntity& object, WorldUnit& unit) const;

private:
    const SkillDamageObjectSpawnerGenerator& _generator;
};

/// One that serves a skill, and grows with it. Without a skill it works like any other.
template <class Spawner, class Generator>
class SkillSpawner : public Spawner, public ISkillDamageObjectSpawner {
public:
    explicit SkillSpawner(const Generator& generator) : Spawner(generator), _skillGenerator(generator) {}

    void SetSkill(ISkill& skill) override { _skill = &skill; }

protected:
    const Generator& _skillGenerator;
    ISkill* _skill = nullptr;
};

/// At the unit or around it.
template <class Spawner>
class PlacedSkillSpawner : public SkillSpawner<Spawner, SkillDamageObjectSpawnerGenerator> {
public:
    explicit PlacedSkillSpawner(const SkillDamageObjectSpawnerGenerator& generator)
        : SkillSpawner<Spawner, SkillDamageObjectSpawnerGenerator>(generator), _place(generator) {}

protected:
    Vec3 GetSpawnPosition() const override { return _place.GetPosition(*this->GetUnit()); }
    Quat GetSpawnRotation() const override { return _place.GetRotation(*this->GetUnit()); }
    void HandleSpawned(WorldGameEntity& object) override { _place.Attach(object, *this->GetUnit()); }

private:
    SkillSpawnPlace _place;
};

class SkillDamageObjectSpawner : public PlacedSkillSpawner<DamageObjectSpawner> {
public:
    using PlacedSkillSpawner::PlacedSkillSpawner;

    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;
};

/// Several different objects.
class SkillMultipleDamageObjectSpawner final : public PlacedSkillSpawner<MultipleDamageObjectSpawner> {
public:
    using PlacedSkillSpawner::PlacedSkillSpawner;

    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;
};

/// Where enemies stand around the unit.
class SkillScannableDamageObjectSpawner final : public SkillSpawner<ScannableDamageObjectSpawner, SkillScannableDamageObjectSpawnerGenerator> {
public:
    using SkillSpawner::SkillSpawner;

    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;
};
