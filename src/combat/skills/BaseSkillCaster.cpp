/*
 * Finds skills by id and runs the automatic casting; the cast itself is left to the subclass, by
 * slot index. Deactivate stops the routines along with the caster.
 */
#include "combat/skills/BaseSkillCaster.h"

#include "battle/units/WorldUnit.h"
#include "progression/skills/ISkill.h"
#include "progression/stats/HeroStats.h"

void BaseSkillCaster::Deactivate() {
    SetEnabled(false);
    StopAllRoutines();
}

HeroStats* BaseSkillCaster::GetHeroStats() const { return dynamic_cast<HeroStats*>(_unit->GetUnitStats()); }

void BaseSkillCaster::CastSkill(uint32_t id) {
    const std::vector<ISkill*> skills = GetSkillAll();
    for (size_t i = 0; i < skills.size(); ++i) {
        if (skills[i] && skills[i]->GetId() == id) return CastSkillByIndex(static_cast<int>(i));
    }
}

Routine BaseSkillCaster::AutoSkillCastRoutine() {
    // Without a delay, a pass tries every slot at once. With a delay of 0.5 and four slots, it
    // takes 0.1 + 4 * 0.5 = 2.1 seconds.
    const bool hasDelay = _castDelay > 0.0f;
    while (true) {
        co_await Seconds(AUTO_CAST_ROUTINE_INTERVAL);
        if (!hasDelay) CastInitialSkills();
        if (!IsAutoCast()) continue;
        const int count = static_cast<int>(GetSkillAll().size());
        for (int i = 0; i < count; ++i) {
            if (hasDelay) co_await Seconds(_castDelay);
            CastSkillByIndex(i);
        }
    }
}
