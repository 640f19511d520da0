/*
 * Adds the death tree's menu, its pages, the enemy row and the detail popups to the class registry
 * that the caller hands in.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/tree/UIDeathTreeMenu.h"
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"
#include "ui/menus/tree/UIDeathTreeMenu_OldEvolutionPanel.h"
#include "ui/menus/tree/UIDeathTreeMenu_SkillPanel.h"
#include "ui/menus/tree/UIDeathTreeMenuPanels.h"

void RegisterTreeMenus(Classes& classes) {
    // The action is registered under a string, so renaming the method alone leaves that name as it
    // was; whatever refers to the action by name depends on the string.
    classes.Add<UIDeathTreeMenu>().Action("OpenCostumePopup", &UIDeathTreeMenu::OpenCostumePopup);
    classes.Add<UIDeathTreeMenu_CollectionDetail>();
    classes.Add<UIDeathTreeMenu_CollectionPanel>();
    classes.Add<UIDeathTreeMenu_CollectionPanelItem>();
    classes.Add<UIDeathTreeMenu_EnhancementPanel>();
    classes.Add<UIDeathTreeMenu_FruitPanel>();
    classes.Add<UIDeathTreeMenu_OldEvolutionPanel>();
    classes.Add<UIDeathTreeMenu_PromoPanel>();
    classes.Add<UIDeathTreeMenu_SkillDetail>();
    classes.Add<UIDeathTreeMenu_SkillGradePanel>();
    classes.Add<UIDeathTreeMenu_StatPanel>();
}
