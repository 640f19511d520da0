/*
 * Adds the row types and the stat point popup of the growth pages to the given Classes.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"
#include "ui/menus/growth/UIGrowthPanelItem.h"
#include "ui/menus/growth/UIStatPointReset.h"

void RegisterGrowthMenus(Classes& classes) {
    classes.Add<UIBaseEnhancementPanelItem>();
    classes.Add<UIGrowthPanelItem>();
    classes.Add<UIStatPointReset>();
}
