/*
 * Runs an attack as the cast of a single skill made in Initialize: ready event, wind-up of
 * _castDelay seconds, cast, started event, a wait for the skill's end, finished event.
 * AttackRoutine and CastSkillByIndex both go through CastRoutine.
 */
#include "combat/skills/SkillAttack.h"

#include "battle/units/WorldUnit.h"
#include "combat/skills/SkillGenerator.h"
#include "progression/skills/ISkill.h"
#include "progression/stats/HeroStats.h"

void SkillAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("skillGenerator", _skillGenerator)("castDelay", _castDelay);
}

void SkillAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    _skill = _skillGenerator->GenerateSkill();
    _skill->SetCaster(this);
}

void SkillAttack::Deactivate() {
    BaseAttack::Deactivate();
    // It stays: a unit that rises again attacks without being initialised.
    if (_skill) _skill->Finish();
}

HeroStats* SkillAttack::GetHeroStats() const { return dynamic_cast<HeroStats*>(GetUnit().GetUnitStats()); }

// The index is ignored. When the attack isn't running, the callback hears null at once and nothing
// is cast.
void SkillAttack::CastSkillByIndex(int, std::function<void(ISkill*)> onFinished) {
    if (IsRunning()) StartRoutine(CastRoutine(_skill, std::move(onFinished)));
    else if (onFinished) onFinished(nullptr);
}

Routine SkillAttack::AttackRoutine() { return CastRoutine(_skill, {}); }

// Takes the skill by value: the routine's frame keeps it alive over both waits, and the reference
// in the Until condition points into that frame.
Routine SkillAttack::CastRoutine(std::shared_ptr<ISkill> skill, std::function<void(ISkill*)> onFinished) {
    OnSkillCastReadyEvent();
    co_await Seconds(_castDelay);
    skill->Cast();
    OnSkillCastStartedEvent();
    co_await Until([&skill] { return skill->IsFinished(); });
    OnSkillCastFinishedEvent();
    if (onFinished) onFinished(skill.get());
}
