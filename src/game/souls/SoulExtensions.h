#pragma once

#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"
#include "game/souls/SoulObjectSpawnAttack.h"
#include "game/souls/SoulShootingAttack.h"

/// All that the pet puts on the field also appears where its summoner stands.
class SoulObjectSpawnAttack_Extensions_ObjectSpawnToSummoner final : public SoulObjectSpawnAttack::Extension {
public:
    void Initialize() override { _damageObjectSpawner.reset(); }
    void OnEnable() override;
    void OnDisable() override { _objectSpawned.Reset(); }

private:
    void SpawnAtSummoner();

    /// Made when it is first needed in a life.
    std::unique_ptr<IDamageObjectSpawner> _damageObjectSpawner;
    Subscription _objectSpawned;
};

class SoulObjectSpawnAttack_Extensions_ValueMultiplier final : public SoulObjectSpawnAttack::Extension {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    void OnAttackReady() override;

private:
    float _durationMultiplier = 1.0f;
    double _damageMultiplier = 1.0;
    float _damageScaleMultiplier = 1.0f;
};

/// Another launcher for each number of soul steps. It must come before the launcher learns its values.
class SoulShootingAttack_Extensions_SwapLauncher final : public SoulShootingAttack::Extension {
public:
    void Initialize() override { _launchers.assign(_projectileLauncherGeneratorAtSoul.size(), nullptr); }
    void Fields(FieldVisitor& fields) override;

protected:
    void OnAttackReady() override;

private:
    /// The last one also counts for all greater numbers.
    std::vector<const ProjectileLauncherGenerator*> _projectileLauncherGeneratorAtSoul;
    /// Each made when it is first needed in a life.
    std::vector<std::shared_ptr<IProjectileLauncher>> _launchers;
};

/// Every so many attacks it shoots something else.
class SoulShootingAttack_Extensions_SwapProjectile final : public SoulShootingAttack::Extension {
public:
    void Initialize() override { _shootCount = 0; }
    void Fields(FieldVisitor& fields) override;

protected:
    void OnAttackReady() override;

private:
    EntitySpawn _projectileSpawn;
    int32_t _shootCountForSwap = 0;
    double _damageMultiplier = 1.0;
    float _damageScaleMultiplier = 1.0f;
    int32_t _shootCount = 0;
};

class SoulShootingAttack_Extensions_ValueMultiplier final : public SoulShootingAttack::Extension {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    void OnAttackReady() override;

private:
    double _damageMultiplier = 1.0;
    float _damageScaleMultiplier = 1.0f;
    float _projectileScaleMultiplier = 1.0f;
};
