/*
 * Fills its slots from the player's equipment and casts from them, by index or from the automatic
 * routine. Initialize makes the initial skills; Activate takes over the slots, starts the routine
 * and listens for preset and equipment changes, each of which goes through RefreshSkills.
 * Deactivate stops routines and listening before it finishes the skills.
 */
#include "combat/skills/HeroSkillCaster.h"

#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"
#include "combat/skills/SkillGenerator.h"
#include "progression/hero/Hero.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"

#include <algorithm>

void HeroSkillCaster::Fields(FieldVisitor& fields) {
    BaseSkillCaster::Fields(fields);
    fields("initialSkillGenerators", _initialSkillGenerators);
}

void HeroSkillCaster::Initialize(WorldUnit& unit) {
    BaseSkillCaster::Initialize(unit);
    const auto* player = dynamic_cast<const IPlayerGo*>(&unit);
    // Stays null for a unit that is no player; Activate then returns early, so neither the routine
    // nor the initial skills ever run.
    _skillEquipments = player ? &player->GetHero().GetSkillEquipments() : nullptr;
    _skills.clear();
    _initialSkills.clear();
    for (const SkillGenerator* generator : _initialSkillGenerators) {
        _initialSkills.push_back(generator->GenerateSkill());
        _initialSkills.back()->SetCaster(this);
    }
}

void HeroSkillCaster::Activate() {
    BaseSkillCaster::Activate();
    if (!_skillEquipments) return;
    RefreshSkills(ECooldown::Reset);
    StartRoutine(AutoSkillCastRoutine());
    // A new preset starts the cooldown of every skill in it, also of those that were in the old
    // one.
    _whileActive += _skillEquipments->GetPresets().OnActivatedPresetChangedEvent.Add([this] { RefreshSkills(ECooldown::Begin); });
    _whileActive += _skillEquipments->OnEquipChangedEvent.Add([this](int32_t, IEquipment* equipped, IEquipment*) {
        // Keep leaves the cooldowns of the other slots alone; only the skill just equipped begins
        // its own, in the next line.
        RefreshSkills(ECooldown::Keep);
        if (auto* skill = dynamic_cast<ISkill*>(equipped)) skill->UpdateCastTime(false);
    });
}

void HeroSkillCaster::Deactivate() {
    BaseSkillCaster::Deactivate();
    _whileActive.Reset();
    for (ISkill* skill : _skills) {
        if (skill) skill->Finish();
    }
    for (const auto& skill : _initialSkills) skill->Finish();
}

// Compares the old slots with the new ones. Going from A, B to B, C, it finishes and unbinds A and
// binds C, while B keeps its binding unless the cooldown is Reset.
void HeroSkillCaster::RefreshSkills(ECooldown cooldown) {
    const std::vector<ISkill*> before = std::exchange(_skills, {});
    // Empty slots, and equipment that is no skill, go in as null, so that an index here is also
    // the slot number.
    for (int32_t i = 0; i < _skillEquipments->GetSize(); ++i) _skills.push_back(dynamic_cast<ISkill*>(_skillEquipments->GetEquipment(i)));

    for (ISkill* skill : before) {
        if (!skill || std::find(_skills.begin(), _skills.end(), skill) != _skills.end()) continue;
        // Nothing that it has called stays behind.
        skill->Finish();
        skill->SetCaster(nullptr);
    }
    for (ISkill* skill : _skills) {
        if (!skill) continue;
        // One that stays may be under way: bound anew, the rest of it would hit without any damage.
        if (cooldown == ECooldown::Reset || std::find(before.begin(), before.end(), skill) == before.end()) skill->SetCaster(this);
        if (cooldown != ECooldown::Keep) skill->UpdateCastTime(cooldown == ECooldown::Reset);
    }
}

bool HeroSkillCaster::IsAutoCast() const { return _skillEquipments && _skillEquipments->GetCastMode() == ESkillCastMode::Auto; }

void HeroSkillCaster::CastInitialSkills() {
    // The copy shares ownership, so the loop stays valid even if a cast leads to Initialize, which
    // clears the member.
    const std::vector<std::shared_ptr<ISkill>> skills = _initialSkills;
    for (const auto& skill : skills) {
        // One of them may have ended the battle.
        if (IsRunning()) skill->Cast();
    }
}

ISkill* HeroSkillCaster::GetSkill(int index) const { return index >= 0 && size_t(index) < _skills.size() ? _skills[size_t(index)] : nullptr; }

void HeroSkillCaster::CastSkillByIndex(int index) {
    ISkill* skill = GetSkill(index);
    // The event is raised only for a cast that really began, not for an empty slot or a skill that
    // refuses.
    if (IsRunning() && skill && skill->Cast()) OnSkillCastStartedEvent();
}

void HeroSkillCaster::CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) {
    ISkill* skill = GetSkill(index);
    CastSkillByIndex(index);
    if (onFinished) onFinished(skill);
}
