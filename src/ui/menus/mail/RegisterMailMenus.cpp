/*
 * Makes the mail popup and its row known to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/mail/UIPostMenu.h"

void RegisterMailMenus(Classes& classes) {
    classes.Add<UIPostMenu>();
    classes.Add<UIPostMenu_PanelItem>();
}
