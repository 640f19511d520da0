/*
 * Makes the damage objects, their helpers and the generators known to the class registry. Classes
 * in use are added directly, while the spare ones sit in a function of their own that is handed to
 * the registry. Both lists name concrete classes one by one, so a new kind needs its own line in
 * one of them.
 */
#include "combat/spawners/RegisterSpawners.h"

#include "combat/actions/CameraShakerActions.h"
#include "combat/actions/StatusEffectDamageAction.h"
#include "combat/objects/CircleEdgeCollisionDetector.h"
#include "combat/objects/CircleEdgeDamageObject.h"
#include "combat/objects/CircleMine.h"
#include "combat/objects/CircleStatusEffectObject.h"
#include "combat/objects/DOEffect.h"
#include "combat/objects/MovableColliderDo.h"
#include "combat/objects/Shield.h"
#include "combat/objects/ShockWave.h"
#include "combat/objects/TriggerNotifyColliderDamageObject.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/ObjectSpawnAttack.h"
#include "combat/spawners/TrailSpawner.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareSpawners(Classes& classes) {
    // A kind that content begins to use belongs in the list of RegisterSpawners instead.
    classes.Add<CameraShakerAction>();
    classes.Add<CameraShakerEvent>();
    classes.Add<CircularDamageObjectSpawnerGenerator>();
    classes.Add<DetectDamageObjectSpawnerGenerator>();
    classes.Add<RandomStatusEffectDamageAction>();
    classes.Add<RotationDamageObjectSpawnerGenerator>();
    classes.Add<ScannableDamageObjectSpawnerGenerator>();
    classes.Add<StatusEffectDamageAction>();
}

void RegisterSpawners(Classes& classes) {
    classes.Add<CircleDamageObject>();
    classes.Add<CircleEdgeDamageObject>();
    classes.Add<CircleStatusEffectObject>();
    classes.Add<ColliderDamageObject>();
    classes.Add<MovableColliderDo>();
    classes.Add<TriggerNotifyColliderDamageObject>();
    classes.Add<CircleMine>();
    classes.Add<CircleEdgeCollisionDetector>();
    classes.Add<ShockWave>();
    classes.Add<Shield>();
    classes.Add<IncreaseDamageDOEffect>();
    classes.Add<HealDOEffect>();
    classes.Add<TrailSpawner>();
    classes.Add<ObjectSpawnAttack>();

    // Being a base does not count as being in use: the scanning generator for skills is listed
    // here, while the one it derives from is a spare.
    classes.Add<DamageObjectSpawnerGenerator>();
    classes.Add<AttackDamageObjectSpawnerGenerator>();
    classes.Add<SkillDamageObjectSpawnerGenerator>();
    classes.Add<SkillScannableDamageObjectSpawnerGenerator>();

    // Passed as a function and not called here, which leaves it to the registry when the spares
    // are added.
    classes.AddSpares(RegisterSpareSpawners);
}
