/*
 * Adds the class of the tabbed menu and then hands the same Classes to the function of each menu
 * folder. A new folder needs its declaration in the header and its call here; the declaration
 * alone compiles but adds none of its classes.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/UITabbedMenu.h"

void RegisterMenus(Classes& classes) {
    classes.Add<UITabbedMenu>();
    RegisterGrowthMenus(classes);
    RegisterHeadMenus(classes);
    RegisterCharacterMenus(classes);
    RegisterItemMenus(classes);
    RegisterPromoMenus(classes);
    RegisterRuneMenus(classes);
    RegisterTreeMenus(classes);
    RegisterSoulMenus(classes);
    RegisterChestMenus(classes);
    RegisterEventMenus(classes);
    RegisterGiftMenus(classes);
    RegisterQuestMenus(classes);
    RegisterSettingsMenus(classes);
    RegisterStageMenus(classes);
    RegisterWorldMenus(classes);
    RegisterRankMenus(classes);
    RegisterMailMenus(classes);
    RegisterChatMenus(classes);
    RegisterCouponMenus(classes);
    RegisterStatusMenus(classes);
    RegisterBoosterMenus(classes);
    RegisterPassMenus(classes);
    RegisterRouletteMenus(classes);
    RegisterShopMenus(classes);
}
