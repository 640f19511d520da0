/*
 * Runs a ranged soul attack: a launcher made from data fires once per repeat, and extensions may
 * add to it. Initialize must run first, as it makes the launcher and collects the extensions.
 * AttackRoutine then readies both, in the order that data asks for, before anything is launched.
 */
#include "game/souls/SoulShootingAttack.h"

#include "combat/projectiles/ProjectileLauncherGenerator.h"
#include "game/souls/SoulParts.h"

void SoulShootingAttack::Fields(FieldVisitor& fields) {
    SoulAttack::Fields(fields);
    fields("projectileLauncherGenerator", _projectileLauncherGenerator)("launchDelay", _launchDelay);
    fields("delayBeforeAttackFinish", _delayBeforeAttackFinish)("extensionReadyFirst", _extensionReadyFirst);
}

void SoulShootingAttack::Initialize(WorldUnit& unit) {
    SoulAttack::Initialize(unit);
    _projectileLauncher = _projectileLauncherGenerator->GenerateProjectileLauncher();
    RequireSoulPart<ISoulProjectileLauncher>(_projectileLauncher.get(), *this);
    _extensions = GetObject().GetComponents<Extension>();
    // Only once the launcher exists, so that an extension can already reach it or replace it.
    for (Extension* extension : _extensions) extension->Initialize();
}

const EntitySpawn& SoulShootingAttack::GetOldProjectileSpawn() const { return _projectileLauncherGenerator->GetProjectileSpawn(); }

// Cast anew each time, as SetProjectileLauncher may have put in another launcher; std::bad_cast if
// that one serves no soul attacks.
void SoulShootingAttack::UpdateLauncher() { dynamic_cast<ISoulProjectileLauncher&>(*_projectileLauncher).UpdateValues(); }

void SoulShootingAttack::PrepareExtensions() {
    for (Extension* extension : _extensions) extension->PrepareAttack();
}

Routine SoulShootingAttack::AttackRoutine() {
    if (_extensionReadyFirst) PrepareExtensions();
    UpdateLauncher();
    if (!_extensionReadyFirst) PrepareExtensions();

    const int32_t repeats = GetRepeatCount();
    // Three repeats wait GetRepeatDelay twice, before the second and the third. The launcher's
    // values aren't updated in between.
    for (int32_t i = 0; i < repeats; ++i) {
        if (i > 0) co_await Seconds(GetRepeatDelay());
        PlayAttackAnimation();
        co_await Seconds(_launchDelay);
        co_await _projectileLauncher->LaunchRoutine();
        if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
    }
}
