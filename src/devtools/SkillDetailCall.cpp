/*
 * Hands the skill in the hero's first slot to the detail popup.
 */
#include "devtools/SkillDetailCall.h"

#include "progression/hero/Hero.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"
#include "ui/panels/UIDetail.h"

std::unique_ptr<UIPopupArgs> SkillDetailCall::MakeArgs() const {
    auto args = std::make_unique<UIDetail_PopupArgs<ItemSkill>>();
    // The cast gives null when the slot is empty or holds something other than an ItemSkill.
    args->Thing = dynamic_cast<ItemSkill*>(UserClient::GetLocal()->GetHero().GetSkillEquipments().GetEquipment(0));
    return args;
}
