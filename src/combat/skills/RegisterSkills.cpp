/*
 * Adds the casters, the skill generator and the generators of skill actions to the class registry.
 * RegisterSkills adds the regular ones directly and hands the spare ones over as a function. Add
 * names one concrete type per call, so a new class needs its include above and a line of its own.
 */
#include "combat/skills/RegisterSkills.h"

#include "combat/skills/HeroSkillCaster.h"
#include "combat/skills/ObjectSpawnSkillAction.h"
#include "combat/skills/ProjectileLauncherSkillAction.h"
#include "combat/skills/SkillAnimator.h"
#include "combat/skills/SkillAttack.h"
#include "combat/skills/SkillCaster.h"
#include "combat/skills/SkillGenerator.h"
#include "combat/skills/SkillGo.h"
#include "combat/skills/actions/BlackHole.h"
#include "combat/skills/actions/BoxDamageDealer.h"
#include "combat/skills/actions/BreathSkillActions.h"
#include "combat/skills/actions/DashSkillAction.h"
#include "combat/skills/actions/HealSkillAction.h"
#include "combat/skills/actions/Hollow.h"
#include "combat/skills/actions/KnockbackSkillActions.h"
#include "combat/skills/actions/Meteor.h"
#include "combat/skills/actions/Rush.h"
#include "combat/skills/actions/ShieldSkillAction.h"
#include "combat/skills/actions/ShockWaveSkillAction.h"
#include "combat/skills/actions/Spectre.h"
#include "combat/skills/actions/VanishSkillActions.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareSkills(Classes& classes) {
    // Moving a class from here to RegisterSkills makes it a regular one; it should then be in one
    // of the two lists, not in both.
    classes.Add<SkillAnimator>();
    classes.Add<SkillGo>();
}

void RegisterSkills(Classes& classes) {
    classes.Add<SkillGenerator>();
    // BaseSkillCaster is not in the list: it is abstract, and only its concrete subclasses can be
    // created.
    classes.Add<SkillCaster>();
    classes.Add<HeroSkillCaster>();
    classes.Add<SkillAttack>();

    // Only the generators are added. Their actions are no registered classes, since
    // GenerateSkillAction creates them directly with make_shared.
    classes.Add<ObjectSpawnSkillActionGenerator>();
    classes.Add<ProjectileLauncherSkillActionGenerator>();

    classes.Add<BlackHoleGenerator>();
    classes.Add<EnemyBlackHoleGenerator>();
    classes.Add<CadaverBlackHoleGenerator>();
    classes.Add<SkillCadaverBlackHoleGenerator>();
    classes.Add<SpectreGenerator>();
    classes.Add<SkillSpectreGenerator>();
    classes.Add<BoxDamageDealerGenerator>();
    classes.Add<SkillBoxDamageDealerGenerator>();
    classes.Add<RushGenerator>();
    classes.Add<SkillRushGenerator>();
    classes.Add<DashSkillActionGenerator>();
    classes.Add<MeteorGenerator>();
    classes.Add<BreathSkillActionGenerator>();
    classes.Add<UltimateBreathSkillActionGenerator>();
    classes.Add<SpiderWebSkillActionGenerator>();
    classes.Add<SpinKnockbackSkillActionGenerator>();
    classes.Add<FireBallSkillActionGenerator>();
    classes.Add<HealSkillActionGenerator>();
    classes.Add<KnockbackSkillActionGenerator>();
    classes.Add<HollowGenerator>();
    classes.Add<SkillHollowGenerator>();
    classes.Add<ShieldSkillActionGenerator>();
    classes.Add<ShockWaveSkillActionGenerator>();
    // Passes the function without calling it, so the registry decides whether and when the spares
    // are added.
    classes.AddSpares(RegisterSpareSkills);
}
