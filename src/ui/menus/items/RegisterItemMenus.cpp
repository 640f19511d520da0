/*
 * Adds seven classes for the item menus to the registry, small parts included: UIItemFact, for
 * one, is the row from which UIEquipmentDetail builds its list of facts.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/items/UIEquipmentDetail.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/menus/items/UIItemPanel.h"
#include "ui/menus/items/UIMaterialSlot.h"
#include "ui/menus/items/UIPotentialAbility.h"

void RegisterItemMenus(Classes& classes) {
    classes.Add<UIEquipmentDetail>();
    classes.Add<UIEquipmentPanelItem>();
    classes.Add<UIItemFact>();
    classes.Add<UIItemPanel>();
    classes.Add<UIMaterialSlot>();
    classes.Add<UIPotentialAbility>();
    classes.Add<UIToggleItemPanelItem>();
}
