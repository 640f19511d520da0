/*
 * Winds up, casts, waits for the skill and rests, all in CastRoutine, which serves both requests
 * by index and the automatic loop. _castFinishTime marks the end of the wind-up; IsCasting and
 * GetCastingProgress work from it. Initialize makes the skills, Activate starts the loop if it is
 * wanted, and Deactivate finishes the skills.
 */
#include "combat/skills/SkillCaster.h"

#include "combat/skills/SkillGenerator.h"
#include "engine/core/Time.h"
#include "progression/skills/ISkill.h"

#include <algorithm>

void SkillCaster::Fields(FieldVisitor& fields) {
    BaseSkillCaster::Fields(fields);
    fields("skillGenerators", _skillGenerators)("castFinishDelay", _castFinishDelay)("isAutoCast", _isAutoCast);
}

void SkillCaster::Initialize(WorldUnit& unit) {
    BaseSkillCaster::Initialize(unit);
    // A second Initialize replaces the skills instead of adding to them.
    _skills.clear();
    for (const SkillGenerator* generator : _skillGenerators) {
        _skills.push_back(generator->GenerateSkill());
        _skills.back()->SetCaster(this);
    }
}

void SkillCaster::Activate() {
    BaseSkillCaster::Activate();
    if (IsAutoCast()) StartRoutine(AutoCastRoutine());
}

void SkillCaster::Deactivate() {
    BaseSkillCaster::Deactivate();
    for (const auto& skill : _skills) skill->Finish();
}

std::vector<ISkill*> SkillCaster::GetSkillAll() const {
    std::vector<ISkill*> all;
    for (const auto& skill : _skills) all.push_back(skill.get());
    return all;
}

void SkillCaster::CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) {
    if (IsRunning() && index >= 0 && size_t(index) < _skills.size()) StartRoutine(CastRoutine(_skills[size_t(index)], std::move(onFinished)));
    else if (onFinished) onFinished(nullptr);
}

Routine SkillCaster::CastRoutine(std::shared_ptr<ISkill> skill, std::function<void(ISkill*)> onFinished) {
    // Set before the event, so that listeners already see the new wind-up.
    _castFinishTime = Time::Now() + GetCastDelay();
    OnSkillCastReadyEvent();
    co_await Seconds(GetCastDelay());
    skill->Cast();
    OnSkillCastStartedEvent();
    co_await Until([&skill] { return skill->IsFinished(); });
    co_await Seconds(_castFinishDelay);
    OnSkillCastFinishedEvent();
    if (onFinished) onFinished(skill.get());
}

// During the wind-up Cast hasn't been called yet, so the skills alone can't tell and the time has
// to be asked too. The rest after a cast is not included.
bool SkillCaster::IsCasting() const {
    return !Time::IsPast(_castFinishTime) || std::ranges::any_of(_skills, [](const auto& skill) { return !skill->IsFinished(); });
}

Routine SkillCaster::AutoCastRoutine() {
    while (true) {
        co_await Seconds(AUTO_CAST_ROUTINE_INTERVAL);
        // By index, since _skills may be cleared during a wait, which would break iterators; the
        // size is asked again after each cast.
        for (size_t i = 0; i < _skills.size(); ++i) {
            if (IsAutoCast() && _skills[i]->IsReady() && !IsCasting()) co_await CastRoutine(_skills[i], {});
        }
    }
}

// With a delay of 2 and an end at 10, time 9 gives 0.5 and time 12 gives 2. No delay gives 1,
// without dividing by zero.
float SkillCaster::GetCastingProgress() const {
    return GetCastDelay() > 0.0f ? 1.0f - static_cast<float>(_castFinishTime - Time::Now()) / GetCastDelay() : 1.0f;
}
