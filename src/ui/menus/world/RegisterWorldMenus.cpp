#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/world/UIWorldMenu.h"

void RegisterWorldMenus(Classes& classes) {
    classes.Add<UIWorldMenu>();
    classes.Add<UIWorldMenu_Panel>();
    classes.Add<UIWorldMenu_PanelItem>();
    classes.Add<UIWorldMenu_WorldDetail>();
}
