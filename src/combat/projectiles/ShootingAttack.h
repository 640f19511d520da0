#pragma once

#include "battle/attacks/BaseAttack.h"
#include "combat/projectiles/IProjectileLauncher.h"

#include <memory>

class ProjectileLauncherGenerator;

/// Strikes from afar, with volleys of projectiles.
class ShootingAttack : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

    IProjectileLauncher* GetProjectileLauncher() const { return _projectileLauncher.get(); }

protected:
    Routine AttackRoutine() override;

private:
    /// For an attack: others throw.
    const ProjectileLauncherGenerator* _projectileLauncherGenerator = nullptr;
    /// Seconds from the start to the first projectile.
    float _launchDelay = 0.1f;
    /// And from the last one to the end.
    float _delayBeforeAttackFinish = 0.0f;

    std::unique_ptr<IProjectileLauncher> _projectileLauncher;
    /// The same.
    IAttackProjectileLauncher* _attackLauncher = nullptr;
};
