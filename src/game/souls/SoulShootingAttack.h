#pragma once

#include "combat/projectiles/IProjectileLauncher.h"
#include "game/souls/SoulAttack.h"
#include "game/souls/SoulAttack_Extensions.h"

#include <memory>

class ProjectileLauncherGenerator;

/// A pet that strikes from afar. More soul, more or larger projectiles: its launcher says what grows.
class SoulShootingAttack final : public SoulAttack {
public:
    using Extension = SoulAttack_Extensions<SoulShootingAttack>;

    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

    IProjectileLauncher& GetProjectileLauncher() const { return *_projectileLauncher; }
    /// From now on it shoots with this one, which serves soul attacks. Whoever gives it has told it whom it serves.
    void SetProjectileLauncher(std::shared_ptr<IProjectileLauncher> launcher) { _projectileLauncher = std::move(launcher); }
    /// What it shoots unless somebody changes it.
    const EntitySpawn& GetOldProjectileSpawn() const;

protected:
    Routine AttackRoutine() override;

private:
    void UpdateLauncher();
    void PrepareExtensions();

    /// For a soul attack: others throw.
    const ProjectileLauncherGenerator* _projectileLauncherGenerator = nullptr;
    // Seconds to the first projectile, and from the last one to the end.
    float _launchDelay = 0.1f;
    float _delayBeforeAttackFinish = 0.0f;
    /// Extensions come before the launcher learns its values. So must those that give it another launcher; those that
    /// change its values must come afterwards.
    bool _extensionReadyFirst = false;

    std::vector<Extension*> _extensions;
    std::shared_ptr<IProjectileLauncher> _projectileLauncher;
};
