/*
 * Adds the settings popup and its panel to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/settings/UISettings.h"

void RegisterSettingsMenus(Classes& classes) {
    classes.Add<UISettings>();
    classes.Add<UISettings_Panel>();
}
