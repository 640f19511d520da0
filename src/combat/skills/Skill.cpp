/*
 * Casts a set of actions together and counts their finish events to know when the cast is over. A
 * new cast needs both the end of the last one and a past cooldown, which runs from the start of
 * the cast: with a cooldown of 5 and actions that take 8, it waits 8.
 */
#include "combat/skills/Skill.h"

#include "engine/core/Time.h"
#include "progression/skills/ISkillAction.h"

Skill::Skill(float cooldownTime, std::vector<std::shared_ptr<ISkillAction>> skillActions)
    : _cooldownTime(cooldownTime), _skillActions(std::move(skillActions)) {
    for (const auto& action : _skillActions) {
        action->SetSkill(this);
        _actionsFinished += action->OnFinishedEvent.Add([this] { HandleSkillActionFinished(); });
    }
}

bool Skill::IsReady() const { return _isFinished && Time::IsPast(_nextCastTime); }

void Skill::SetCaster(ISkillCaster* caster) {
    for (const auto& action : _skillActions) action->SetCaster(caster);
}

void Skill::UpdateCastTime(bool reset) { _nextCastTime = Time::Now() + (reset ? 0.0f : _cooldownTime); }

bool Skill::Cast() {
    if (!IsReady()) return false;
    // Without actions no finish event would ever come, so such a cast is over at once.
    _isFinished = _skillActions.empty();
    _finishedActionCount = 0;
    _nextCastTime = Time::Now() + _cooldownTime;
    for (const auto& action : _skillActions) {
        // What one does may end the whole battle.
        if (_isFinished) break;
        action->Invoke();
    }
    return true;
}

void Skill::Finish() {
    for (const auto& action : _skillActions) action->Finish();
}

void Skill::HandleSkillActionFinished() {
    if (++_finishedActionCount < _skillActions.size()) return;
    _isFinished = true;
    _finishedActionCount = 0;
}
