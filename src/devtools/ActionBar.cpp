/*
 * Makes a button for each act and casts that act's skill when it is clicked. The lists of acts and
 * casts share one index, so a skill, once generated, is kept for the next click and made anew only
 * for another caster. The kept skills are finished when the bar is destroyed.
 */
#include "devtools/ActionBar.h"

#include "battle/units/WorldHero.h"
#include "combat/skills/SkillCaster.h"
#include "combat/skills/SkillGenerator.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "progression/skills/ISkill.h"

ActionBar::~ActionBar() = default;

void ActionBar::Fields(FieldVisitor& fields) { fields("acts", _acts)("slot", _slot)("slots", _slots); }

void ActionBar::Act::Fields(FieldVisitor& fields) {
    IconSlot::Fields(fields);
    fields("skillGenerator", skillGenerator)("isOfBoss", isOfBoss);
}

void ActionBar::OnStart() {
    // Sized before the buttons are made, as Perform reads it by index.
    _casts.resize(_acts.size());
    for (size_t i = 0; i < _acts.size(); ++i) _clicks += _acts[i].Make(*_slot, *_slots).OnClickedEvent.Add([this, i] { Perform(i); });
}

void ActionBar::OnDestroy() {
    for (const Cast& cast : _casts) {
        if (cast.skill) cast.skill->Finish();
    }
}

void ActionBar::Perform(size_t index) {
    const auto* hero = Scene::Get().FindFirst<WorldHero>();
    auto* boss = Scene::Get().FindFirst<SkillCaster>();
    // A fallen one rests in his pool.
    if (boss && !boss->IsRunning()) boss = nullptr;
    // The boss's act never falls back on the hero, nor the hero's on the boss; without its caster
    // a click does nothing.
    ISkillCaster* caster = _acts[index].isOfBoss ? boss : hero ? hero->GetSkillCaster() : nullptr;
    if (!caster) return;
    Cast& cast = _casts[index];
    // The first click comes through here too, as no caster is stored yet. The old skill is
    // finished before it is replaced, since nothing here would reach it afterwards.
    if (cast.caster.Get() != caster) {
        if (cast.skill) cast.skill->Finish();
        cast = {_acts[index].skillGenerator->GenerateSkill(), caster};
        cast.skill->SetCaster(caster);
    }
    cast.skill->Cast();
}
