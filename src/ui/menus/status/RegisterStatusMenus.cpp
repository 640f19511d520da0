/*
 * Adds the five classes of the status menus to the given registry: the popup, its two panels, the
 * detail popup and its rows.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/status/UIUserStatus.h"
#include "ui/menus/status/UIUserStatus_Detail.h"
#include "ui/menus/status/UIUserStatus_Panel.h"

void RegisterStatusMenus(Classes& classes) {
    classes.Add<UIUserStatus>();
    classes.Add<UIUserStatus_Attribute>();
    classes.Add<UIUserStatus_DeathTreePanel>();
    classes.Add<UIUserStatus_Detail>();
    classes.Add<UIUserStatus_HeroPanel>();
}
