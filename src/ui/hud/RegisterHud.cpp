/*
 * Registers the component types of the HUD with the Classes object that it is given. RegisterHud
 * adds the types in use one by one and then hands over a second function, which adds the spare
 * ones. The two lists share no type, so a type that moves from one to the other has to be taken
 * out of the first.
 */
#include "ui/hud/RegisterHud.h"

#include "engine/scene/Classes.h"
#include "ui/hud/acquired/UIGame_AcquiredSlot.h"
#include "ui/hud/currencies/UICurrencyStatusDetail.h"
#include "ui/hud/currencies/UICurrencyStatusGroup.h"
#include "ui/hud/currencies/UIGame_CurrencyDetail.h"
#include "ui/hud/currencies/UIGame_CurrencyDetailItem.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/hud/equipments/UIGame_PresetSelection.h"
#include "ui/hud/equipments/UIGame_SkillEquipments.h"
#include "ui/hud/equipments/UIGame_SkillEquipmentSlot.h"
#include "ui/hud/health/UIHealthBar.h"
#include "ui/hud/health/UISliderHealthBar.h"
#include "ui/hud/lucky/UILuckyStage_Panel.h"
#include "ui/hud/lucky/UILuckyStageStatus.h"
#include "ui/hud/lucky/UILuckyStageStatus_PaneEquipSlots.h"
#include "ui/hud/lucky/UILuckyStageStatus_Panel.h"
#include "ui/hud/menus/HomeMenuActivatedHandler.h"
#include "ui/hud/menus/UIGame_Chat.h"
#include "ui/hud/menus/UIGame_HomeMenu.h"
#include "ui/hud/menus/UIGame_BoosterGroup.h"
#include "ui/hud/menus/UIGame_BoosterMenu.h"
#include "ui/hud/menus/UIGame_SubMenu.h"
#include "ui/hud/menus/UIGame_SubMenuGroup.h"
#include "ui/hud/night/UIPowerSavePanel.h"
#include "ui/hud/overlays/UIBossOverlay.h"
#include "ui/hud/overlays/UIFollower.h"
#include "ui/hud/overlays/UIOverlayGenerator.h"
#include "ui/hud/overlays/UIUnitOverlay.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/slots/UIGame_Soul.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"
#include "ui/hud/stage/UIDungeonWaveStageProgress.h"
#include "ui/hud/stage/UINormalWaveStageProgress.h"
#include "ui/hud/stage/UIStageRecord.h"
#include "ui/hud/status/VT_UIGame_UserStatus.h"
#include "ui/hud/UIGame.h"
#include "ui/hud/VT_UIGame.h"

/// Ready, but no content uses them yet.
static void RegisterSpareHud(Classes& classes) {
    // The only entry here that also gives methods a name. The compiler checks the method pointers
    // but not the strings, so renaming a method leaves its string as it was.
    classes.Add<HomeMenuActivatedHandler>().Action("OnActivated", &HomeMenuActivatedHandler::OnActivated).Action("OnDeactivated", &HomeMenuActivatedHandler::OnDeactivated);
    classes.Add<UIGame>();
    classes.Add<UIGame_Soul>();
    // This type has no include of its own name above. It comes in through another header, so an
    // include that seems to serve nothing may be needed here.
    classes.Add<UIGame_UserStatus>();
    classes.Add<UIHealthBar>();
    // Also declared by a header of another name, as is UITreeOverlay below.
    classes.Add<UIPlayerOverlay>();
    classes.Add<UISliderHealthBar>();
    classes.Add<UITreeOverlay>();
}

// Each line stands by itself: none uses what an earlier one returned. A new component of the HUD
// needs its include above and one line here, or in the spare list while no content uses it.
void RegisterHud(Classes& classes) {
    classes.Add<UIBossOverlay>();
    // Like UIEnemyOverlay, UIGame_Acquired and UISlicedHealthBar further down, this one is
    // declared in a header that bears another name.
    classes.Add<UICurrencyStatus>();
    classes.Add<UICurrencyStatusDetail>();
    classes.Add<UICurrencyStatusGroup>();
    classes.Add<UIDungeonWaveStageProgress>();
    classes.Add<UIEnemyOverlay>();
    classes.Add<UIFollower>();
    classes.Add<UIGame_Acquired>();
    classes.Add<UIGame_AcquiredSlot>();
    classes.Add<UIGame_Chat>();
    classes.Add<UIGame_CurrencyDetail>();
    classes.Add<UIGame_CurrencyDetailItem>();
    classes.Add<UIGame_EquipmentSlot>();
    classes.Add<UIGame_Equipments>();
    classes.Add<UIGame_EquipmentsGroup>();
    classes.Add<UIGame_GuideQuests>();
    classes.Add<UIGame_HomeMenu>();
    classes.Add<UIGame_PresetSelection>();
    classes.Add<UIGame_SkillEquipmentSlot>();
    classes.Add<UIGame_SkillEquipments>();
    classes.Add<UIGame_Booster>();
    classes.Add<UIGame_BoosterGroup>();
    classes.Add<UIGame_BoosterMenu>();
    classes.Add<UIGame_SubMenu>();
    classes.Add<UIGame_SubMenuGroup>();
    classes.Add<UILuckyStageStatus>();
    classes.Add<UILuckyStageStatus_PaneEquipSlots>();
    classes.Add<UILuckyStageStatus_Panel>();
    classes.Add<UILuckyStage_Panel>();
    classes.Add<UINormalWaveStageProgress>();
    classes.Add<UIOverlayGenerator>();
    classes.Add<UIPowerSavePanel>();
    classes.Add<UISlicedHealthBar>();
    classes.Add<UIStageRecord>();
    classes.Add<UIUserStatus_ItemSlot>();
    classes.Add<VT_UIGame>();
    classes.Add<VT_UIGame_UserStatus>();
    // The function is passed, not called, so this line by itself adds none of the spare types;
    // Classes gets the means to do it.
    classes.AddSpares(RegisterSpareHud);
}
