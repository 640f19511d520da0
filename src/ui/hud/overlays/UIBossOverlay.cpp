/*
 * Fills a bar while the unit's caster winds up a skill, and hides it when the cast starts. The
 * events are subscribed to in OnEnable, on the caster of the unit held at that moment, so the unit
 * has to be set up before.
 */
#include "ui/hud/overlays/UIBossOverlay.h"

#include "battle/units/WorldUnit.h"
#include "engine/ui/Image.h"
#include "progression/skills/ISkillCaster.h"
#include "ui/bars/UIBar.h"

void UIBossOverlay::Fields(FieldVisitor& fields) {
    UIOverlay::Fields(fields);
    fields("skillBar", _skillBar)("statusEffectIcon", _statusEffectIcon);
}

void UIBossOverlay::Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) {
    UIOverlay::Initialize(instanceId, args);
    _skillBar->Hide();
}

void UIBossOverlay::OnEnable() {
    UIOverlay::OnEnable();
    ISkillCaster* caster = GetUnit() ? GetUnit()->GetSkillCaster() : nullptr;
    if (!caster) return;
    _whileEnabled += caster->OnSkillCastReadyEvent.Add([this] { HandleSkillCastReady(); });
    _whileEnabled += caster->OnSkillCastStartedEvent.Add([this] { _skillBar->Hide(); });
}

void UIBossOverlay::OnDisable() {
    UIOverlay::OnDisable();
    _whileEnabled.Reset();
}

void UIBossOverlay::HandleSkillCastReady() {
    if (!GetUnit()) return;
    _skillBar->Show();
    // Back to zero first, as the last cast may have left it full. The linear run then shows the
    // share of the delay that is over.
    _skillBar->SetValue(0.0f);
    _skillBar->DOSetValue(1.0f, GetUnit()->GetSkillCaster()->GetCastDelay(), EEase::Linear);
}
