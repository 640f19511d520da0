#pragma once

#include "battle/attacks/BaseAttack.h"
#include "battle/units/WorldUnit.h"
#include "combat/skills/SkillGenerator.h"
#include "progression/skills/ISkill.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/stats/HeroStats.h"

#include <memory>

/// An attack that casts a skill in place of a blow. It is the caster of its one skill, too; a unit with it needs no other.
/// Its base says what else an attack of this kind does.
template <class Base>
class SkillAttackT : public Base, public ISkillCaster {
public:
    Event<> OnSkillCastFinishedEvent;

    void Initialize(WorldUnit& unit) override {
        Base::Initialize(unit);
        _skill = _skillGenerator->GenerateSkill();
        _skill->SetCaster(this);
    }

    void Deactivate() override {
        Base::Deactivate();
        // It stays: a unit that rises again attacks without being initialised.
        if (_skill) _skill->Finish();
    }

    float GetCastDelay() const override { return _castDelay; }
    WorldUnit& GetUnit() const override { return Base::GetUnit(); }
    HeroStats* GetHeroStats() const override { return dynamic_cast<HeroStats*>(GetUnit().GetUnitStats()); }
    std::vector<ISkill*> GetSkillAll() const override { return {_skill.get()}; }

    // Whatever is asked for, it casts what it has, and asks for no allowance to attack.
    void CastSkill(uint32_t) { CastSkillByIndex(0, {}); }
    void CastSkillByIndex(int index) override { CastSkillByIndex(index, {}); }
    void CastSkillByIndex(int, std::function<void(ISkill*)> onFinished) override {
        if (this->IsRunning()) StartRoutine(CastRoutine(_skill, std::move(onFinished)));
        else if (onFinished) onFinished(nullptr);
    }

    RoutineHandle StartRoutine(Routine routine) override { return Component::StartRoutine(std::move(routine)); }

    void Fields(FieldVisitor& fields) override {
        Base::Fields(fields);
        fields("skillGenerator", _skillGenerator)("castDelay", _castDelay);
    }

protected:
    Routine AttackRoutine() override { return CastRoutine(_skill, {}); }

private:
    Routine CastRoutine(std::shared_ptr<ISkill> skill, std::function<void(ISkill*)> onFinished) {
        OnSkillCastReadyEvent();
        co_await Seconds(_castDelay);
        skill->Cast();
        OnSkillCastStartedEvent();
        co_await Until([&skill] { return skill->IsFinished(); });
        OnSkillCastFinishedEvent();
        if (onFinished) onFinished(skill.get());
    }

    const SkillGenerator* _skillGenerator = nullptr;
    float _castDelay = 0.0f;
    std::shared_ptr<ISkill> _skill;
};

class SkillAttack final : public SkillAttackT<BaseAttack> {};
