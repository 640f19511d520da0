#pragma once

#include "combat/skills/BaseSkillCaster.h"

#include <memory>

class SkillGenerator;

/// Casts for enemies and bosses. They wind up first, so that everybody sees it coming, and rest when all is done.
class SkillCaster : public BaseSkillCaster {
public:
    Event<> OnSkillCastFinishedEvent;

    void Initialize(WorldUnit& unit) override;
    void Activate() override;
    void Deactivate() override;
    void Destroy() override { _skills.clear(); }

    bool IsAutoCast() const override { return _isAutoCast; }
    /// From the next activation on, if it hasn't been on in this one.
    void SetAutoCast(bool isAutoCast) { _isAutoCast = isAutoCast; }

    std::vector<ISkill*> GetSkillAll() const override;
    void CastSkillByIndex(int index) override { CastSkillByIndex(index, {}); }
    /// Hears at once, and of no skill, where there is none to cast.
    void CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) override;

    /// How much of the wind-up is over; more than 1 afterwards.
    float GetCastingProgress() const;

    void Fields(FieldVisitor& fields) override;

private:
    /// From the wind-up to the end of its actions.
    bool IsCasting() const;
    /// One after the other, only what is ready, and nothing beside a cast that others asked for.
    Routine AutoCastRoutine();
    Routine CastRoutine(std::shared_ptr<ISkill> skill, std::function<void(ISkill*)> onFinished);

    std::vector<const SkillGenerator*> _skillGenerators;
    float _castFinishDelay = 0.0f;
    bool _isAutoCast = false;

    std::vector<std::shared_ptr<ISkill>> _skills;
    double _castFinishTime = 0.0;
};
