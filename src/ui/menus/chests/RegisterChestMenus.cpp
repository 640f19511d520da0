#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/chests/UIChestMenu.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"

void RegisterChestMenus(Classes& classes) {
    classes.Add<UIChestMenu>();
    classes.Add<UIChestMenu_ChestOpen>();
    classes.Add<UIChestMenu_ChestOpen_PanelItem>();
    classes.Add<UIChestMenu_ChestPanel>();
    classes.Add<UIChestMenu_ChestPanelItem>();
}
