/*
 * Makes the classes of combat known to the given table: the four damage processor generators
 * directly, and effects, skills, projectiles, spawners, beams and modules through a registrar
 * each. All of them get the one table that the caller passes in.
 */
#include "combat/RegisterCombat.h"

#include "combat/beams/RegisterBeams.h"
#include "combat/damage/DamageProcessorGenerators.h"
#include "combat/effects/RegisterEffects.h"
#include "combat/modules/RegisterModules.h"
#include "combat/projectiles/RegisterProjectiles.h"
#include "combat/skills/RegisterSkills.h"
#include "combat/spawners/RegisterSpawners.h"
#include "engine/scene/Classes.h"

void RegisterCombat(Classes& classes) {
    classes.Add<HeroBasicAttackDamageProcessorGenerator>();
    classes.Add<HeroSkillDamageProcessorGenerator>();
    classes.Add<EnemyBasicAttackDamageProcessorGenerator>();
    classes.Add<BossSkillDamageProcessorGenerator>();

    RegisterEffects(classes);
    RegisterSkills(classes);
    RegisterProjectiles(classes);
    RegisterSpawners(classes);
    RegisterBeams(classes);
    RegisterModules(classes);
}
