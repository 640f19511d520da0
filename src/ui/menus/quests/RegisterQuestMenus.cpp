/*
 * Makes the quest panel and its row known to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/quests/UIQuestContent_Panel.h"

void RegisterQuestMenus(Classes& classes) {
    classes.Add<UIQuestContent_Panel>();
    classes.Add<UIQuestContent_PanelItem>();
}
