/*
 * Adds the pages of the hero's menu, together with the pet page and pet evolution.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/character/UICharacterMenuPanels.h"
#include "ui/menus/character/UIPetMenu_PetEvolution.h"

void RegisterCharacterMenus(Classes& classes) {
    classes.Add<UICharacterMenu_CostumePanel>();
    classes.Add<UICharacterMenu_EnhancementPanel>();
    classes.Add<UICharacterMenu_EquipmentPanel>();
    classes.Add<UICharacterMenu_PromoPanel>();
    classes.Add<UICharacterMenu_SkillPanel>();
    classes.Add<UICharacterMenu_StatPanel>();
    classes.Add<UIPetMenu_PetEvolution>();
    // Defined beside the hero's pages in UICharacterMenuPanels.h, although it is named after
    // another menu.
    classes.Add<UIPetMenu_PetPanel>();
}
