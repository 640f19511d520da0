#pragma once

#include "battle/attacks/BaseAttack.h"
#include "progression/skills/ISkillCaster.h"

#include <memory>

class SkillGenerator;

/// An attack that casts a skill in place of a blow. It is the caster of its one skill, too; a unit with it needs no other.
class SkillAttack : public BaseAttack, public ISkillCaster {
public:
    Event<> OnSkillCastFinishedEvent;

    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;

    float GetCastDelay() const override { return _castDelay; }
    WorldUnit& GetUnit() const override { return BaseAttack::GetUnit(); }
    HeroStats* GetHeroStats() const override;
    std::vector<ISkill*> GetSkillAll() const override { return {_skill.get()}; }

    // Whatever is asked for, it casts what it has, and asks for no allowance to attack.
    void CastSkill(uint32_t id) { CastSkillByIndex(0, {}); }
    void CastSkillByIndex(int index) override { CastSkillByIndex(index, {}); }
    void CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) override;

    RoutineHandle StartRoutine(Routine routine) override { return Component::StartRoutine(std::move(routine)); }

    void Fields(FieldVisitor& fields) override;

protected:
    Routine AttackRoutine() override;

private:
    Routine CastRoutine(std::shared_ptr<ISkill> skill, std::function<void(ISkill*)> onFinished);

    const SkillGenerator* _skillGenerator = nullptr;
    float _castDelay = 0.0f;
    std::shared_ptr<ISkill> _skill;
};
