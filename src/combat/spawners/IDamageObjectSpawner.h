#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>

class IAttack;
class IDamageObject;
class ISkill;
class WorldUnit;
struct DamageObjectInitializationArgs;
struct DoStats;

/// Puts damage objects on the field for one unit. Its owner runs each round of them to its end:
///
///     _spawner = _spawnerGenerator->GenerateDamageObjectSpawner();
///     _spawner->SetUnit(unit);
///     _spawner->SetSpawnPosition(place);
///     co_await _spawner->SpawnRoutine();
class IDamageObjectSpawner {
public:
    using OnSpawned = std::function<void(IDamageObject&)>;

    virtual ~IDamageObjectSpawner() = default;

    // Some kinds find both themselves.
    virtual void SetSpawnPosition(Vec3 position) = 0;
    virtual void SetSpawnRotation(Quat rotation) = 0;
    /// Read anew before each object, and shared with those that have come.
    virtual DoStats& GetDOStats() = 0;
    /// What each object is told.
    virtual DamageObjectInitializationArgs& GetDOInitializationArgs() = 0;
    /// Others, for objects that must be told more. Without stats they keep those of the spawner.
    virtual void SetDOInitializationArgs(std::unique_ptr<DamageObjectInitializationArgs> args) = 0;

    /// None once it is gone.
    virtual WorldUnit* GetUnit() const = 0;
    /// From now on its hits are those of this unit.
    virtual void SetUnit(WorldUnit& unit) = 0;
    virtual Routine SpawnRoutine(OnSpawned onSpawned = {}) = 0;
};

/// What a spawner is besides when it serves an attack.
class IAttackDamageObjectSpawner {
public:
    virtual ~IAttackDamageObjectSpawner() = default;

    /// It takes the unit from there.
    virtual void SetAttack(IAttack& attack) = 0;
    /// Before each round: damage and place.
    virtual void UpdateValues() = 0;
};

/// What a spawner is besides when it serves a skill.
class ISkillDamageObjectSpawner {
public:
    virtual ~ISkillDamageObjectSpawner() = default;

    /// Before SetUnit.
    virtual void SetSkill(ISkill& skill) = 0;
    /// Before each round: damage, and what the skill's awakening adds.
    virtual void UpdateValues() = 0;
};
