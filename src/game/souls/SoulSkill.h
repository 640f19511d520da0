#pragma once

#include "combat/skills/Skill.h"
#include "combat/skills/SkillAttack.h"
#include "game/souls/SoulAttack.h"

class ISoulSkillAction;

/// A skill that a pet casts in place of a blow, and that grows with its soul.
class SoulSkill final : public Skill {
public:
    /// Throws when an action knows nothing of soul.
    SoulSkill(float cooldownTime, std::vector<std::shared_ptr<ISkillAction>> skillActions);

    void SetAttack(SoulAttack& attack);

private:
    /// All that the skill has.
    std::vector<ISoulSkillAction*> _soulActions;
};

class SoulSkillGenerator final : public SkillGenerator {
public:
    std::shared_ptr<ISkill> GenerateSkill() const override;
};

/// A pet that casts.
class SoulSkillAttack final : public SkillAttackT<SoulAttack> {
public:
    void Initialize(WorldUnit& unit) override;
};
