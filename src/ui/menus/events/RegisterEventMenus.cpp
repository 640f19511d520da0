/*
 * Adds the components of the event menus to the classes the scene knows: the list of events with
 * its tab and pages, and the menu of the special draw event with its panels and their items.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/events/UIEventMenu.h"
#include "ui/menus/events/UIEventMenu_DailyPanel.h"
#include "ui/menus/events/UIEventMenu_ShopPanel.h"
#include "ui/menus/events/UIEventMenu_Tab.h"
#include "ui/menus/events/UIEventMenuExpirationChecker.h"
#include "ui/menus/events/UISpecialDrawEventMenu_StageRewardPanel.h"
#include "ui/menus/events/UISpecialDrawEventMenu_TimeRewardPanel.h"

void RegisterEventMenus(Classes& classes) {
    classes.Add<UIEventMenu>();
    // UIEventMenu_Panel itself is not added: it is the common base of the daily page and the shop
    // page, which are added in their own right.
    classes.Add<UIEventMenu_DailyPanel>();
    classes.Add<UIEventMenu_PanelHeader>();
    classes.Add<UIEventMenu_ShopPanel>();
    classes.Add<UIEventMenu_ShopPanelItem>();
    classes.Add<UIEventMenu_Tab>();
    classes.Add<UIEventMenuExpirationChecker>();
    classes.Add<UISpecialDrawEventMenu>();
    classes.Add<UISpecialDrawEventMenu_Day>();
    classes.Add<UISpecialDrawEventMenu_StageRewardPanel>();
    classes.Add<UISpecialDrawEventMenu_StageRewardPanelItem>();
    classes.Add<UISpecialDrawEventMenu_TimeRewardPanel>();
    classes.Add<UISpecialDrawEventMenu_TimeRewardPanelItem>();
}
