/*
 * Adds the shop's menu, its panels, items and product popup to the class registry, along with the
 * price button that the roulette uses too.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/shop/UIShopMenu.h"
#include "ui/menus/shop/UIShopMenu_ProductPanel.h"

void RegisterShopMenus(Classes& classes) {
    classes.Add<UIPrice>();
    classes.Add<UIShopMenu>();
    classes.Add<UIShopMenu_CostumePanel>();
    classes.Add<UIShopMenu_PackagePanelItem>();
    classes.Add<UIShopMenu_ProductDetail>();
    classes.Add<UIShopMenu_ProductPanel>();
    classes.Add<UIShopMenu_ProductPanelItem>();
}
