/*
 * Fills two skill presets of the local hero and ties the slot buttons to casting. BeginRoutine
 * waits for the player and then sets _equipments; until that is done, OnUpdate and both actions
 * return without effect. From then on OnUpdate redraws icon, cooldown and remaining seconds of
 * each slot.
 */
#include "devtools/SkillBar.h"

#include "combat/skills/HeroSkillCaster.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

void SkillBar::Fields(FieldVisitor& fields) { fields("skills", _skills)("slots", _slots); }

Routine SkillBar::BeginRoutine() {
    co_await Until(&UserClient::IsLocalActive);
    UserClient& user = *UserClient::GetLocal();
    _equipments = &user.GetHero().GetSkillEquipments();
    // Runs for preset 1 and then 0, so that preset 0 is the active one at the end.
    for (uint32_t preset = 2; preset-- > 0;) {
        _equipments->GetPresets().ActivatePreset(preset);
        for (int32_t i = 0; i < _equipments->GetSize() && size_t(i) < _skills.size(); ++i) {
            // Preset 1 takes the list from its end: with four skills, slot 0 gets skill 3 and slot
            // 3 gets skill 0.
            const size_t skill = preset == 0 ? size_t(i) : _skills.size() - 1 - size_t(i);
            auto& item = dynamic_cast<ItemSkill&>(*user.GetInventory().GetInventoryItemById(_skills[skill]->GetId()));
            // Only a locked skill is gained, so one that the player already has is not added to.
            if (!item.IsUnlocked()) item.Gain(1);
            (void)_equipments->Equip(&item, i);
        }
    }
    for (size_t i = 0; _slots && i < _slots->GetChildCount(); ++i) {
        // The index is captured by value, since the handler runs long after the loop has ended.
        _clicks += _slots->GetChild(i)->GetComponent<Button>()->OnClickedEvent.Add([i] {
            if (auto* caster = Scene::Get().FindFirst<HeroSkillCaster>()) caster->CastSkillByIndex(int(i));
        });
    }
}

void SkillBar::ToggleAuto() {
    if (_equipments) _equipments->ToggleAutoCast(_equipments->GetCastMode() != ESkillCastMode::Auto);
}

void SkillBar::NextPreset() {
    // Swaps between the two presets: 1 - 0 is 1, and 1 - 1 is 0.
    if (_equipments) _equipments->GetPresets().ActivatePreset(1 - _equipments->GetPresets().GetActivatedPresetId());
}

void SkillBar::OnUpdate() {
    if (!_equipments || !_slots) return;
    for (size_t i = 0; i < _slots->GetChildCount(); ++i) {
        SceneObject& slot = *_slots->GetChild(i);
        const auto* skill = dynamic_cast<const ItemSkill*>(_equipments->GetEquipment(int32_t(i)));
        const float left = skill ? std::max(skill->GetTimeLeftUntilNextCasting(), 0.0f) : 0.0f;
        slot.FindChild("Icon")->SetActive(skill);
        if (skill) slot.FindChild("Icon")->GetComponent<Image>()->SetPicture(skill->GetIcon());
        // The share still to wait: 1.5 of 6 seconds fills 0.25. The lower bound of 0.1 prevents a
        // division by zero.
        slot.FindChild("Wait")->GetComponent<Image>()->SetFill(skill ? left / std::max(skill->GetCooldownTime(), 0.1f) : 0.0f);
        // Rounded up, so 2.3 seconds show as 3 and 0 is never shown. The label is found by
        // position: it must stay the third child.
        slot.GetChild(2)->GetComponent<Label>()->SetText(left > 0.0f ? fmt::format("{:.0f}", std::ceil(left)) : "");
    }
}
