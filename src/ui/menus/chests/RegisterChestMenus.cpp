/*
 * Registers the chest menu, its panel, its popups and the smaller views inside them. Some of these
 * classes have no include of their own here: UIChestOpenButtons, for one, comes in through the
 * header of UIChestMenu_ChestOpen.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/chests/UIChestMenu.h"
#include "ui/menus/chests/UIChestMenu_ChestDetail.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"
#include "ui/menus/chests/UIChestMenu_ChestPanel.h"
#include "ui/menus/chests/UIChestMenu_ChestReward.h"

void RegisterChestMenus(Classes& classes) {
    classes.Add<UIChestDetail_PanelRate>();
    classes.Add<UIChestMenu>();
    classes.Add<UIChestMenu_ChestDetail>();
    classes.Add<UIChestMenu_ChestOpen>();
    classes.Add<UIChestMenu_ChestOpen_PanelItem>();
    classes.Add<UIChestMenu_ChestPanel>();
    classes.Add<UIChestMenu_ChestPanelItem>();
    classes.Add<UIChestMenu_ChestReward>();
    classes.Add<UIChestOpenButtons>();
}
