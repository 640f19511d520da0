/*
 * Lists those of the tree's skills that the inventory returns for the user, and shows a single one
 * in a popup.
 */
#include "ui/menus/tree/UIDeathTreeMenu_SkillPanel.h"

#include "framework/LocalizedTextKey.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "progression/items/Inventory.h"
#include "progression/skills/SkillData.h"
#include "state/UserClient.h"

void UIDeathTreeMenu_SkillGradePanel::UpdateUI() {
    std::vector<ItemSkill*> skills;
    // The rows need ItemSkill; an item of another type makes the reference cast throw
    // std::bad_cast.
    for (IInventoryItem* item : GetUser()->GetInventory().GetItemAllFrom(GetUser()->Get<DeathTree>().GetData().GetSkills())) skills.push_back(&dynamic_cast<ItemSkill&>(*item));
    _items.Show(skills);
    // The notice stands in for the list when it is empty.
    _none->SetActive(skills.empty());
}

void UIDeathTreeMenu_SkillDetail::UpdateUI() {
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(GetThing().GetLocalizedName().strKey, true);
    _item->Setup(&GetThing());
    _equipBtn->GetTxt()->SetText(GetThing().IsEquipped() ? LocalizedTextKey::Item_Unequip : LocalizedTextKey::Item_Equip, true);
}
