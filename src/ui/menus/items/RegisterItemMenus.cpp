#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/items/UIEquipmentDetail.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/menus/items/UIPotentialAbility.h"

void RegisterItemMenus(Classes& classes) {
    classes.Add<UIEquipmentDetail>();
    classes.Add<UIEquipmentPanelItem>();
    classes.Add<UIItemFact>();
    classes.Add<UIPotentialAbility>();
}
