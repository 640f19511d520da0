/*
 * Makes the promo ability popup, its info popup, the rows of both and the promo panel's item known
 * to the class registry.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/promo/UIPromoAbility.h"
#include "ui/menus/promo/UIPromoAbilityInfo.h"
#include "ui/menus/promo/UIPromoPanel.h"

void RegisterPromoMenus(Classes& classes) {
    classes.Add<UIPromoAbility>();
    classes.Add<UIPromoAbility_PanelSlot>();
    classes.Add<UIPromoAbilityInfo>();
    classes.Add<UIPromoAbilityInfo_PanelItem>();
    classes.Add<UIPromoPanelItem>();
}
