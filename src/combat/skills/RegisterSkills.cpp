#include "combat/skills/RegisterSkills.h"

#include "combat/skills/HeroSkillCaster.h"
#include "combat/skills/ObjectSpawnSkillAction.h"
#include "combat/skills/ProjectileLauncherSkillAction.h"
#include "combat/skills/SkillAnimator.h"
#include "combat/skills/SkillAttack.h"
#include "combat/skills/SkillCaster.h"
#include "combat/skills/SkillGenerator.h"
#include "combat/skills/SkillGo.h"
#include "engine/scene/Classes.h"

void RegisterSkills(Classes& classes) {
    classes.Add<SkillGenerator>();
    classes.Add<SkillCaster>();
    classes.Add<HeroSkillCaster>();
    classes.Add<SkillAttack>();
    classes.Add<SkillGo>();
    classes.Add<SkillAnimator>();

    classes.Add<ObjectSpawnSkillActionGenerator>();
    classes.Add<ProjectileLauncherSkillActionGenerator>();
}
