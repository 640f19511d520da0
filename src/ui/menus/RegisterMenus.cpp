#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/character/UICharacterMenuPanels.h"
#include "ui/menus/chests/UIChestMenu.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"
#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"
#include "ui/menus/heads/UIHeroHead.h"
#include "ui/menus/items/UIEquipmentDetail.h"
#include "ui/menus/items/UIPotentialAbility.h"
#include "ui/menus/promo/UIPromoAbility.h"
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"
#include "ui/menus/tree/UIDeathTreeMenuPanels.h"
#include "ui/menus/runes/UIRunePanel.h"
#include "ui/menus/offline/UIOfflineRewardContent.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/menus/settings/UISettings.h"
#include "ui/menus/stage/UIStage.h"
#include "ui/menus/world/UIWorldMenu.h"

void RegisterMenus(Classes& classes) {
    classes.Add<UIBaseEnhancementPanelItem>();
    classes.Add<UICharacterMenu_EnhancementPanel>();
    classes.Add<UICharacterMenu_PromoPanel>();
    classes.Add<UICharacterMenu_StatPanel>();
    classes.Add<UICharacterMenu_CostumePanel>();
    classes.Add<UICharacterMenu_EquipmentPanel>();
    classes.Add<UICharacterMenu_SkillPanel>();
    classes.Add<UIPetMenu_PetPanel>();
    classes.Add<UIEquipmentDetail>();
    classes.Add<UIEquipmentPanelItem>();
    classes.Add<UIPotentialAbility>();
    classes.Add<UIChestMenu>();
    classes.Add<UIChestMenu_ChestOpen>();
    classes.Add<UIChestMenu_ChestOpen_PanelItem>();
    classes.Add<UIChestMenu_ChestPanel>();
    classes.Add<UIChestMenu_ChestPanelItem>();
    classes.Add<UIGrowthPanelItem>();
    classes.Add<UIHeroHead>();
    classes.Add<UIDeathTreeMenu_CollectionDetail>();
    classes.Add<UIDeathTreeMenu_CollectionPanel>();
    classes.Add<UIDeathTreeMenu_CollectionPanelItem>();
    classes.Add<UIDeathTreeMenu_EnhancementPanel>();
    classes.Add<UIDeathTreeMenu_FruitPanel>();
    classes.Add<UIDeathTreeMenu_PromoPanel>();
    classes.Add<UIDeathTreeMenu_StatPanel>();
    classes.Add<UIRunePanel>();
    classes.Add<UIRunePanelSlot>();
    classes.Add<UIRuneSynthesize>();
    classes.Add<UIPromoAbility>();
    classes.Add<UIPromoAbility_PanelSlot>();
    classes.Add<UIPromoPanelItem>();
    classes.Add<UISettings>();
    classes.Add<UIStage>();
    classes.Add<UIStage_Panel>();
    classes.Add<UIStage_PanelItem>();
    classes.Add<UITabbedMenu>();
    classes.Add<UIOfflineRewardContent>();
    classes.Add<UIAdvertisement>();
    classes.Add<UIWorldMenu>();
    classes.Add<UIWorldMenu_Panel>();
    classes.Add<UIWorldMenu_PanelItem>();
    classes.Add<UIWorldMenu_WorldDetail>();
}
