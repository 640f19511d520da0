/*
 * Builds a new Skill at each call from the cooldown and what the listed action generators yield.
 */
#include "combat/skills/SkillGenerator.h"

#include "combat/skills/Skill.h"
#include "progression/skills/ISkillAction.h"
#include "progression/skills/SkillActionGenerator.h"

void SkillGenerator::Fields(FieldVisitor& fields) { fields("cooldownTime", _cooldownTime)("skillActionGenerators", _skillActionGenerators); }

std::shared_ptr<ISkill> SkillGenerator::GenerateSkill() const { return std::make_shared<Skill>(_cooldownTime, GenerateSkillActions()); }

std::vector<std::shared_ptr<ISkillAction>> SkillGenerator::GenerateSkillActions() const {
    std::vector<std::shared_ptr<ISkillAction>> actions;
    for (const SkillActionGenerator* generator : _skillActionGenerators) {
        // Empty entries, and generators that yield nothing, are left out, so the skill gets no
        // null action; the others keep their order.
        if (auto action = generator ? generator->GenerateSkillAction() : nullptr) actions.push_back(std::move(action));
    }
    return actions;
}
