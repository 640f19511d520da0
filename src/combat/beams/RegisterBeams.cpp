/*
 * Adds the concrete beam classes to the given registry: the lasers, their damage handlers, the
 * lightning with its chains, and the two attacks. BaseLaser and BeamAttack are left out, since
 * they are abstract and cannot be created.
 */
#include "combat/beams/RegisterBeams.h"

#include "combat/beams/BeamAttacks.h"
#include "combat/beams/Chain.h"
#include "combat/beams/ChainLightning.h"
#include "combat/beams/ExtendableLaser.h"
#include "combat/beams/LaserDamageHandlers.h"
#include "combat/beams/NonTargetLaser.h"
#include "combat/beams/SurfaceLaser.h"
#include "engine/scene/Classes.h"

void RegisterBeams(Classes& classes) {
    classes.Add<Laser>();
    classes.Add<ExtendableLaser>();
    classes.Add<NonTargetLaser>();
    classes.Add<SurfaceLaser>();
    classes.Add<LaserDamageHandler>();
    classes.Add<LaserBoxAreaDamageHandler>();
    classes.Add<LaserIncreaseDamageHandler>();
    classes.Add<ChainLightning>();
    classes.Add<Chain>();
    classes.Add<LaserAttack>();
    classes.Add<LightningAttack>();
}
