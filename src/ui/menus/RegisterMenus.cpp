#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/character/UICharacterMenu.h"
#include "ui/menus/character/UICharacterMenu_EnhancementPanel.h"
#include "ui/menus/character/UICharacterMenu_StatPanel.h"

void RegisterMenus(Classes& classes) {
    classes.Add<UICharacterMenu>();
    classes.Add<UICharacterMenu_EnhancementPanel>();
    classes.Add<UICharacterMenu_EnhancementPanelItem>();
    classes.Add<UICharacterMenu_StatPanel>();
    classes.Add<UICharacterMenu_StatPanelItem>();
}
