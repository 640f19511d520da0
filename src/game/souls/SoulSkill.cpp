/*
 * Passes a soul attack on to the actions of its skill, whose soul sides the constructor looks up
 * once.
 */
#include "game/souls/SoulSkill.h"

#include "game/souls/SoulParts.h"
#include "progression/skills/ISkillAction.h"

SoulSkill::SoulSkill(float cooldownTime, std::vector<std::shared_ptr<ISkillAction>> skillActions) : Skill(cooldownTime, skillActions) {
    // The reference cast throws std::bad_cast for an action without a soul side.
    for (const auto& action : skillActions) _soulActions.push_back(&dynamic_cast<ISoulSkillAction&>(*action));
}

void SoulSkill::SetAttack(SoulAttack& attack) {
    for (ISoulSkillAction* action : _soulActions) action->SetAttack(attack);
}

std::shared_ptr<ISkill> SoulSkillGenerator::GenerateSkill() const { return std::make_shared<SoulSkill>(GetCooldownTime(), GenerateSkillActions()); }

void SoulSkillAttack::Initialize(WorldUnit& unit) {
    SkillAttackT::Initialize(unit);
    // The list must hold a skill by now.
    RequireSoulPart<SoulSkill>(GetSkillAll().front(), *this);
}
