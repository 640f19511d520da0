/*
 * Makes the pass panel, its sub-step slots and their rewards known to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/pass/UIPassContent_Panel.h"

void RegisterPassMenus(Classes& classes) {
    classes.Add<UIPassContent_Panel>();
    classes.Add<UIPassContent_PanelSlot>();
    classes.Add<UIPassReward>();
}
