#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/character/UICharacterMenuPanels.h"
#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"
#include "ui/menus/UITabbedMenu.h"

void RegisterMenus(Classes& classes) {
    classes.Add<UIBaseEnhancementPanelItem>();
    classes.Add<UICharacterMenu_EnhancementPanel>();
    classes.Add<UICharacterMenu_PromoPanel>();
    classes.Add<UICharacterMenu_StatPanel>();
    classes.Add<UIGrowthPanelItem>();
    classes.Add<UIPromoPanelItem>();
    classes.Add<UITabbedMenu>();
}
