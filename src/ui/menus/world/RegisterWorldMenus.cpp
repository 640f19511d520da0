/*
 * Adds the six component classes behind the world menu, its pages, rows and popups, to the Classes
 * object it is given, in one call.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/world/UIWorldMenu.h"
#include "ui/menus/world/UIWorldMenu_Reward.h"
#include "ui/menus/world/UIWorldMenu_WorldDetail.h"

void RegisterWorldMenus(Classes& classes) {
    classes.Add<UIWorldMenu>();
    classes.Add<UIWorldMenu_Panel>();
    classes.Add<UIWorldMenu_PanelItem>();
    classes.Add<UIWorldMenu_PanelItem_Record>();
    classes.Add<UIWorldMenu_Reward>();
    classes.Add<UIWorldMenu_WorldDetail>();
}
