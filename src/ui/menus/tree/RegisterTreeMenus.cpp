#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"
#include "ui/menus/tree/UIDeathTreeMenuPanels.h"

void RegisterTreeMenus(Classes& classes) {
    classes.Add<UIDeathTreeMenu_CollectionDetail>();
    classes.Add<UIDeathTreeMenu_CollectionPanel>();
    classes.Add<UIDeathTreeMenu_CollectionPanelItem>();
    classes.Add<UIDeathTreeMenu_EnhancementPanel>();
    classes.Add<UIDeathTreeMenu_FruitPanel>();
    classes.Add<UIDeathTreeMenu_PromoPanel>();
    classes.Add<UIDeathTreeMenu_StatPanel>();
}
