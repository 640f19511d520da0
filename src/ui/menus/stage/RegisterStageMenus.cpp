/*
 * Adds the four classes of the stage popup and its page to the given registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/stage/UIStage.h"
#include "ui/menus/stage/UIStage_Panel.h"

void RegisterStageMenus(Classes& classes) {
    classes.Add<UIStage>();
    classes.Add<UIStage_Panel>();
    classes.Add<UIStage_PanelItem>();
    classes.Add<UIStage_PanelMode>();
}
