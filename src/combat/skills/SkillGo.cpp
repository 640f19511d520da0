/*
 * Takes skill and caster from the arguments, and finds the unit through the caster.
 */
#include "combat/skills/SkillGo.h"

#include "progression/skills/ISkillCaster.h"

void SkillGo::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldGameEntity::Initialize(instanceId, game, args);
    // Null or other arguments leave both as they were.
    if (const auto* own = dynamic_cast<const SkillInitializationArgs*>(args)) {
        _skill = own->skill;
        _skillCaster = own->skillCaster;
    }
}

WorldUnit* SkillGo::GetUnit() const { return _skillCaster ? &_skillCaster->GetUnit() : nullptr; }
