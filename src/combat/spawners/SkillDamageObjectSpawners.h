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

/// One that serves a skill: at the unit or around it, and growing with the skill.
class SkillDamageObjectSpawner : public DamageObjectSpawner, public ISkillDamageObjectSpawner {
public:
    explicit SkillDamageObjectSpawner(const SkillDamageObjectSpawnerGenerator& generator) : DamageObjectSpawner(generator), _skillGenerator(generator), _place(generator) {}

    void SetSkill(ISkill& skill) override { _skill = &skill; }
    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;

protected:
    Vec3 GetSpawnPosition() const override { return _place.GetPosition(*GetUnit()); }
    Quat GetSpawnRotation() const override { return _place.GetRotation(*GetUnit()); }
    void HandleSpawned(WorldGameEntity& object) override { _place.Attach(object, *GetUnit()); }

private:
    const SkillDamageObjectSpawnerGenerator& _skillGenerator;
    SkillSpawnPlace _place;
    ISkill* _skill = nullptr;
};

/// The same with several different objects.
class SkillMultipleDamageObjectSpawner final : public MultipleDamageObjectSpawner, public ISkillDamageObjectSpawner {
public:
    explicit SkillMultipleDamageObjectSpawner(const SkillDamageObjectSpawnerGenerator& generator)
        : MultipleDamageObjectSpawner(generator), _skillGenerator(generator), _place(generator) {}

    void SetSkill(ISkill& skill) override { _skill = &skill; }
    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;

protected:
    Vec3 GetSpawnPosition() const override { return _place.GetPosition(*GetUnit()); }
    Quat GetSpawnRotation() const override { return _place.GetRotation(*GetUnit()); }
    void HandleSpawned(WorldGameEntity& object) override { _place.Attach(object, *GetUnit()); }

private:
    const SkillDamageObjectSpawnerGenerator& _skillGenerator;
    SkillSpawnPlace _place;
    ISkill* _skill = nullptr;
};

/// The same where enemies stand around the unit.
class SkillScannableDamageObjectSpawner final : public ScannableDamageObjectSpawner, public ISkillDamageObjectSpawner {
public:
    explicit SkillScannableDamageObjectSpawner(const SkillScannableDamageObjectSpawnerGenerator& generator)
        : ScannableDamageObjectSpawner(generator), _skillGenerator(generator) {}

    void SetSkill(ISkill& skill) override { _skill = &skill; }
    void SetUnit(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    const SkillScannableDamageObjectSpawnerGenerator& _skillGenerator;
    ISkill* _skill = nullptr;
};
