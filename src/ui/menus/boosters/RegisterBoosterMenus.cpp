/*
 * Adds the booster popup and its row to the given classes.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/boosters/UIBoosterContent.h"

void RegisterBoosterMenus(Classes& classes) {
    classes.Add<UIBoosterContent>();
    classes.Add<UIBoosterContent_PanelItem>();
}
