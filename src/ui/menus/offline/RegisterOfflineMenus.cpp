/*
 * Makes the offline reward content known to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/offline/UIOfflineRewardContent.h"

void RegisterOfflineMenus(Classes& classes) {
    classes.Add<UIOfflineRewardContent>();
}
