/*
 * Makes a launcher from its data once, then for each attack brings its values up to date, starts
 * the animation, waits and fires the volleys. Initialize has to run before the routine, which
 * needs the launcher.
 */
#include "combat/projectiles/ShootingAttack.h"

#include "combat/projectiles/ProjectileLauncherGenerator.h"

#include <stdexcept>

void ShootingAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("projectileLauncherGenerator", _projectileLauncherGenerator)("launchDelay", _launchDelay);
    fields("delayBeforeAttackFinish", _delayBeforeAttackFinish);
}

void ShootingAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    _projectileLauncher = _projectileLauncherGenerator->GenerateProjectileLauncher();
    _attackLauncher = dynamic_cast<IAttackProjectileLauncher*>(_projectileLauncher.get());
    // A generator that returned null ends here as well, since the cast of null gives null.
    if (!_attackLauncher) throw std::logic_error("ShootingAttack :: its launcher serves no attack: " + GetObject().GetName());
    _attackLauncher->SetAttack(*this);
}

Routine ShootingAttack::AttackRoutine() {
    _attackLauncher->UpdateValues();
    PlayAttackAnimation();
    co_await Seconds(_launchDelay);
    co_await _projectileLauncher->LaunchRoutine();
    if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
}
