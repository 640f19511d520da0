/*
 * Makes the rank popups, their panels and their rows known to the class registry. UIBaseRankMenu
 * is only a base with a pure virtual method, so it isn't added.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/ranks/UIRankMenu.h"
#include "ui/menus/ranks/UIWorldMenu_RecordRank.h"

void RegisterRankMenus(Classes& classes) {
    classes.Add<UIRankMenu>();
    classes.Add<UIRankPanel>();
    classes.Add<UIRankPanelSlot>();
    classes.Add<UIWorldMenu_RecordRank>();
    classes.Add<UIWorldMenu_RecordRank_RewardPanel>();
    classes.Add<UIWorldMenu_RecordRank_RewardPanelItem>();
}
