#include "combat/skills/HeroSkillCaster.h"

#include "combat/skills/SkillGenerator.h"
#include "progression/skills/ISkill.h"

void HeroSkillCaster::Fields(FieldVisitor& fields) {
    BaseSkillCaster::Fields(fields);
    fields("initialSkillGenerators", _initialSkillGenerators);
}

void HeroSkillCaster::Initialize(WorldUnit& unit) {
    BaseSkillCaster::Initialize(unit);
    _initialSkills.clear();
    for (const SkillGenerator* generator : _initialSkillGenerators) {
        _initialSkills.push_back(generator->GenerateSkill());
        _initialSkills.back()->SetCaster(this);
    }
}

void HeroSkillCaster::Activate() {
    BaseSkillCaster::Activate();
    // What the last deactivation cut off is over: otherwise it would never be cast again.
    for (const auto& skill : _initialSkills) {
        if (!skill->IsFinished()) skill->Finish();
    }
    StartRoutine(AutoSkillCastRoutine());
}

void HeroSkillCaster::Deactivate() { BaseSkillCaster::Deactivate(); }

bool HeroSkillCaster::IsAutoCast() const { return false; }

void HeroSkillCaster::CastInitialSkills() {
    const std::vector<std::shared_ptr<ISkill>> skills = _initialSkills;
    for (const auto& skill : skills) {
        if (IsRunning()) skill->Cast();
    }
}

void HeroSkillCaster::CastSkillByIndex(int index) {
    if (!IsRunning() || index < 0 || size_t(index) >= _skills.size() || !_skills[size_t(index)]) return;
    if (_skills[size_t(index)]->Cast()) OnSkillCastStartedEvent();
}

void HeroSkillCaster::CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) {
    ISkill* skill = index >= 0 && size_t(index) < _skills.size() ? _skills[size_t(index)] : nullptr;
    CastSkillByIndex(index);
    if (onFinished) onFinished(skill);
}
