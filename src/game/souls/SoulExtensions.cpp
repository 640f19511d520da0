/*
 * Changes single attacks of a pet through the extensions that stand beside them. The swaps and
 * multipliers run from PrepareAttack by way of OnAttackReady, and write straight into the launcher
 * or the arguments that the attack is about to use. The one for the summoner instead waits for the
 * attack's spawn event and runs a spawner of its own. What is made or counted here lasts for one
 * life, as Initialize clears it at each spawn.
 */
#include "game/souls/SoulExtensions.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/WorldPet.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/DoStats.h"
#include "combat/projectiles/ProjectileInitializationArgs.h"
#include "combat/projectiles/ProjectileLauncherGenerator.h"
#include "game/souls/SoulParts.h"

#include <algorithm>

// What they multiply begins anew with each attack.

static void MultiplyDamage(IDamageProcessor* damageProcessor, double multiplier) {
    // Without a processor there is no damage to change. Otherwise 200 times 1.5 becomes 300; the
    // product is a double until it turns back into a whole number.
    if (damageProcessor) damageProcessor->SetDamage(ToInt64(multiplier * static_cast<double>(damageProcessor->GetDamage())));
}

// ---- what appears on the field

void SoulObjectSpawnAttack_Extensions_ObjectSpawnToSummoner::OnEnable() {
    // The event comes once per round, so an attack that repeats three times also spawns three
    // times at the summoner. It doesn't pass through PrepareAttack, which is why awakening is
    // checked here.
    _objectSpawned = GetAttack().OnObjectSpawnedEvent.Add([this] {
        if (IsEnabled(GetAttack().GetAwakening())) SpawnAtSummoner();
    });
}

void SoulObjectSpawnAttack_Extensions_ObjectSpawnToSummoner::SpawnAtSummoner() {
    SoulObjectSpawnAttack& attack = GetAttack();
    const ISummoner* summoner = attack.GetPet().GetSummoner();
    if (!summoner) return;
    // A second spawner from the same generator, so that placing it at the summoner leaves the
    // attack's own spawner where it is.
    if (!_damageObjectSpawner) {
        _damageObjectSpawner = attack.GetObjectSpawnerGenerator().GenerateDamageObjectSpawner();
        RequireSoulPart<ISoulDamageObjectSpawner>(_damageObjectSpawner.get(), attack);
    }
    // With the values that the attack's own objects have.
    _damageObjectSpawner->SetDOInitializationArgs(std::make_unique<DamageObjectInitializationArgs>(attack.GetDamageObjectSpawner().GetDOInitializationArgs()));
    _damageObjectSpawner->SetSpawnPosition(summoner->GetSummonerObject().GetTransform().GetPosition());
    _damageObjectSpawner->SetSpawnRotation(attack.GetSpawnRotation());
    // Runs on this extension, and the attack doesn't wait for it: it waits for its own round
    // alone.
    StartRoutine(_damageObjectSpawner->SpawnRoutine());
}

void SoulObjectSpawnAttack_Extensions_ValueMultiplier::Fields(FieldVisitor& fields) {
    SoulAttack_Extensions::Fields(fields);
    fields("durationMultiplier", _durationMultiplier)("damageMultiplier", _damageMultiplier)("damageScaleMultiplier", _damageScaleMultiplier);
}

void SoulObjectSpawnAttack_Extensions_ValueMultiplier::OnAttackReady() {
    DamageObjectInitializationArgs& args = GetAttack().GetDamageObjectSpawner().GetDOInitializationArgs();
    // Changes the stats in place, so the attack must have updated its spawner before. A life span
    // of 4 with a multiplier of 1.5 lasts 6.
    args.doStats->lifeSpan *= _durationMultiplier;
    args.doStats->damageScale *= _damageScaleMultiplier;
    MultiplyDamage(args.damageProcessor.get(), _damageMultiplier);
}

// ---- what flies

void SoulShootingAttack_Extensions_SwapLauncher::Fields(FieldVisitor& fields) {
    SoulAttack_Extensions::Fields(fields);
    fields("projectileLauncherGeneratorAtSoul", _projectileLauncherGeneratorAtSoul);
}

void SoulShootingAttack_Extensions_SwapLauncher::OnAttackReady() {
    // Initialize makes one slot per generator, so no generators means no slots, and the attack
    // keeps the launcher that it has.
    if (_launchers.empty()) return;
    // Index 0 is for an attack without soul. With three generators, 1 step takes index 1, and 5
    // steps are cut to index 2.
    const size_t soul = std::min(size_t(GetAttack().GetConsumedSoul()), _launchers.size() - 1);
    // A reference, so that a launcher made below stays in its slot for later attacks.
    std::shared_ptr<IProjectileLauncher>& launcher = _launchers[soul];
    if (!launcher) {
        launcher = _projectileLauncherGeneratorAtSoul[soul]->GenerateProjectileLauncher();
        RequireSoulPart<ISoulProjectileLauncher>(launcher.get(), GetAttack());
    }
    GetAttack().SetProjectileLauncher(launcher);
}

void SoulShootingAttack_Extensions_SwapProjectile::Fields(FieldVisitor& fields) {
    SoulAttack_Extensions::Fields(fields);
    fields("projectileSpawn", _projectileSpawn)("shootCountForSwap", _shootCountForSwap);
    fields("damageMultiplier", _damageMultiplier)("damageScaleMultiplier", _damageScaleMultiplier);
}

void SoulShootingAttack_Extensions_SwapProjectile::OnAttackReady() {
    IProjectileLauncher& launcher = GetAttack().GetProjectileLauncher();
    // With 3, the first two attacks shoot the old projectile and the third the other one, then the
    // count starts again. With 1 or less, each attack swaps. The old one must be set again because
    // the launcher may still hold the swapped one. Attacks at an awakening that isn't enabled
    // don't count, as they never get here.
    if (++_shootCount < _shootCountForSwap) return launcher.SetProjectileSpawn(GetAttack().GetOldProjectileSpawn());
    _shootCount = 0;
    launcher.SetProjectileSpawn(_projectileSpawn);
    ProjectileInitializationArgs& args = launcher.GetProjectileInitializationArgs();
    // Past the early return, so the multipliers touch just the attacks that swap.
    MultiplyDamage(args.damageProcessor.get(), _damageMultiplier);
    args.launcherStats->damageScale *= _damageScaleMultiplier;
}

void SoulShootingAttack_Extensions_ValueMultiplier::Fields(FieldVisitor& fields) {
    SoulAttack_Extensions::Fields(fields);
    fields("damageMultiplier", _damageMultiplier)("damageScaleMultiplier", _damageScaleMultiplier)("projectileScaleMultiplier", _projectileScaleMultiplier);
}

void SoulShootingAttack_Extensions_ValueMultiplier::OnAttackReady() {
    // Asks the attack for its launcher anew at each attack, since a swap may have put another one
    // in place.
    ProjectileInitializationArgs& args = GetAttack().GetProjectileLauncher().GetProjectileInitializationArgs();
    MultiplyDamage(args.damageProcessor.get(), _damageMultiplier);
    args.launcherStats->damageScale *= _damageScaleMultiplier;
    args.launcherStats->projectileScale *= _projectileScaleMultiplier;
}
