/*
 * Finds what the player should tap next on the battle screen for three kinds of guide quests:
 * casting a skill, and switching on stage auto and skill auto. FindNext reads the screen and the
 * stage afresh and returns a number with a place; a null place points at nothing. On the way it
 * may change the screen itself, by switching to the skill bar or showing a toggle.
 */
#include "tutorial/guides/HudGuides.h"

#include "content/quests/QuestObjectives.h"
#include "engine/ui/RectTransform.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/skills/ISkill.h"
#include "progression/skills/ISkillCaster.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/NormalWanderWave.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/hud/equipments/UIGame_SkillEquipments.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/widgets/UIToggleController.h"

#include <algorithm>

static constexpr auto SkillBarType = UIGame_EquipmentsGroup::EEquipmentsType::Skill;

static UIGame_SkillEquipments& GetSkills(const UIGame& screen) {
    // The group under this type has to be the skill bar, as a cast to a reference throws
    // std::bad_cast for anything else.
    return dynamic_cast<UIGame_SkillEquipments&>(screen.GetEquipmentsGroup()->GetEquipments(SkillBarType));
}

void SkillCastTutorialGuide::Start() {
    ISkillCaster* caster = GetSkills(GetScreen()).GetSkillCaster();
    if (!caster) return;
    for (ISkill* skill : caster->GetSkillAll()) {
        if (skill) skill->UpdateCastTime(true);
    }
}

TutorialGuide::Next SkillCastTutorialGuide::FindNext() {
    UIGame_EquipmentsGroup& bars = *GetScreen().GetEquipmentsGroup();
    UIGame_SkillEquipments& skills = GetSkills(GetScreen());
    const RectTransform* home = FindOverBattle(bars.GetObject());
    // Any other result than the bars themselves, null included, is passed on as it is, before the
    // slots are looked at.
    if (home != &RectTransform::Of(bars.GetObject())) return {0, home};
    if (bars.GetActiveEquipmentsType() != SkillBarType) bars.ActivateEquipmentsGroup(SkillBarType);
    for (const Ref<UIGame_EquipmentSlot>& slot : skills.GetSlotAll()) {
        // An empty slot or one without a skill gives null and is passed over; the first ready
        // skill in slot order wins.
        const auto* skill = dynamic_cast<const ISkill*>(slot->GetEquipment());
        if (skill && skill->IsReady()) return {2, &RectTransform::Of(slot->GetObject())};
    }
    // No skill is ready. If the active preset is empty, the tab of a filled one is shown with 1;
    // without a tab to show, the answer is 2 with no place.
    const RectTransform* preset = LeadBackToSkills();
    return {preset ? 1 : 2, preset};
}

const RectTransform* SkillCastTutorialGuide::LeadBackToSkills() {
    UIGame_SkillEquipments& skills = GetSkills(GetScreen());
    EquipmentPresets& presets = skills.GetEquipments()->GetPresets();
    // A preset that has no slots at all counts as empty too.
    const auto isEmpty = [](const EquipmentPreset& preset) { return std::ranges::all_of(preset.GetSlotAll(), &EquipmentPresetSlot::IsEmpty); };
    if (!isEmpty(presets.GetActivatedPreset())) return nullptr;
    // The first filled preset in order is taken: if the active first and the second are empty, the
    // player is led to the third.
    for (const EquipmentPreset& preset : presets.GetPresetAll()) {
        if (isEmpty(preset)) continue;
        UIGame_EquipmentsGroup& bars = *GetScreen().GetEquipmentsGroup();
        if (bars.GetActiveEquipmentsType() != SkillBarType) bars.ActivateEquipmentsGroup(SkillBarType);
        return FindOverBattle(skills.GetPresetTabGroup()->GetTab(preset.GetId()).GetObject());
    }
    return nullptr;
}

TutorialGuide::Next StageAutoTutorialGuide::FindNext() {
    const auto* stage = dynamic_cast<const NormalWaveStage*>(StageManager::GetInstance().GetCurrentStage());
    // The quest's target id is compared with the stage's step: for target 4, stage 3 gives
    // nothing. The wander wave has to be tested here, because the cast below throws for another
    // wave.
    if (!stage || stage->GetStep() < int32_t(GetObjectives().GetTargetId()) || !stage->IsWanderWave()) return {};
    const auto& wave = dynamic_cast<const NormalWanderWave&>(stage->GetWave());
    // With a goal of 10 kills, 9 still give nothing and 10 bring up the toggle.
    if (wave.GetKillCount() < wave.GetGoalKillCount()) return {};
    SceneObject& toggle = GetScreen().GetStageAutoToggle()->GetObject();
    // ShowToggles keeps it hidden up to and including its own step, so it has to be shown before
    // the player can be led to it.
    toggle.SetActive(true);
    return {1, FindOverBattle(toggle)};
}

TutorialGuide::Next SkillAutoTutorialGuide::FindNext() {
    SceneObject& toggle = GetScreen().GetSkillAutoToggle()->GetObject();
    // This toggle is hidden during its step as well, but it is shown at once, with no stage or
    // kill goal to wait for.
    toggle.SetActive(true);
    return {0, FindOverBattle(toggle)};
}
