#pragma once

#include "engine/core/Event.h"
#include "progression/skills/ISkill.h"

#include <memory>
#include <vector>

class ISkillAction;

/// A skill that is no item: those of enemies and bosses, and what the hero can do from the start. The next cast waits for
/// the cooldown, which runs from the beginning of the last one, and for the end of all its actions.
class Skill : public ISkill {
public:
    Skill(float cooldownTime, std::vector<std::shared_ptr<ISkillAction>> skillActions);

    uint32_t GetId() const override { return 0; }
    int32_t GetLevel() const override { return 0; }
    int32_t GetAwakening() const override { return 0; }
    bool IsFinished() const override { return _isFinished; }
    const SkillStats* GetSkillStats() const override { return nullptr; }

    bool IsReady() const override;
    void SetCaster(ISkillCaster* caster) override;
    void UpdateCastTime(bool reset) override;
    bool Cast() override;
    void Finish() override;

private:
    void HandleSkillActionFinished();

    float _cooldownTime;
    std::vector<std::shared_ptr<ISkillAction>> _skillActions;
    Subscriptions _actionsFinished;
    double _nextCastTime = 0.0;
    bool _isFinished = true;
    size_t _finishedActionCount = 0;
};
