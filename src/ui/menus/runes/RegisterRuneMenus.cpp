/*
 * Adds the page of runes, its slot and the synthesis popup to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/runes/UIRunePanel.h"
#include "ui/menus/runes/UIRuneSynthesize.h"

void RegisterRuneMenus(Classes& classes) {
    classes.Add<UIRunePanel>();
    classes.Add<UIRunePanelSlot>();
    classes.Add<UIRuneSynthesize>();
}
