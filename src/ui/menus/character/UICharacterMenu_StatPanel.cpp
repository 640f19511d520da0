/*
 * Supplies the stat page with the hero's stats and manager, and passes the reset of points on to
 * the menu.
 */
#include "ui/menus/character/UICharacterMenu_StatPanel.h"

#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "state/UserClient.h"
#include "ui/menus/character/UICharacterMenu.h"

void UICharacterMenu_StatPanel::OnCreate() {
    UIBaseStatPanel::OnCreate();
    // Looked up once; the page has to lie below a UICharacterMenu, which the reset button relies
    // on.
    _menu = GetObject().GetComponentAbove<UICharacterMenu>();
}

StatSystem& UICharacterMenu_StatPanel::GetStats() const { return GetUser()->GetHero().GetStatSystem(); }
UnitManager& UICharacterMenu_StatPanel::GetUnitManager() const { return HeroManager::GetInstance(); }
void UICharacterMenu_StatPanel::HandleStatPointResetBtnClicked() { _menu->OpenStatPointResetPopup(GetUnitManager(), GetStats()); }
