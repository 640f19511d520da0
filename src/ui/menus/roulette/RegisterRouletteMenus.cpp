/*
 * Adds the wheel's popup and the view of its segments to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/roulette/UIRouletteContent.h"

void RegisterRouletteMenus(Classes& classes) {
    classes.Add<UIRouletteContent>();
    classes.Add<UIRouletteContent_PanelItem>();
}
