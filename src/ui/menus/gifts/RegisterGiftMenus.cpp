/*
 * Adds the gift popups and the card of the daily one to the given Classes, one Add for each type.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/gifts/UIBonusRewardContent.h"
#include "ui/menus/gifts/UIDailyRewardContent.h"
#include "ui/menus/gifts/UIOfflineRewardContent.h"

void RegisterGiftMenus(Classes& classes) {
    classes.Add<UIBonusRewardContent>();
    classes.Add<UIDailyRewardContent>();
    classes.Add<UIDailyRewardContent_PanelItem>();
    classes.Add<UIOfflineRewardContent>();
}
