/*
 * Opens menus from the screen over the battle and finds tabs inside them. A name is looked up
 * first among the home tabs and then in the popup that belongs to the one found. That popup may
 * come some frames after its tab is activated, so OpenTabRoutine waits for it, while
 * ChooseHomeMenuTab and FindWay report that it isn't there. ChooseHomeMenuTab switches pages
 * itself; FindWay goes through the same pages and only names the next tap.
 */
#include "battle/effects/VFX.h"
#include "ui/hud/menus/UIGame_SubMenu.h"
#include "ui/hud/menus/UIGame_SubMenuGroup.h"
#include "ui/hud/UIGame.h"
#include "ui/marks/UILock.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

// The ways from the screen over the battle into its menus.

void UIGame::FoldSideMenu() {
    Transform& arrow = _hideMenuBtn->GetTransform();
    // Half a turn on top of the last one, so two taps bring the arrow back.
    arrow.SetLocalRotation(arrow.GetLocalRotation() * FromDegrees2D(180.0f));
    _subMenuGroup->Fold();
}

void UIGame::OpenHomeMenu(int index) {
    // The cast is to a reference, so a tab of another type throws std::bad_cast.
    auto& tab = dynamic_cast<UIMenuTab&>(_homeMenuGroup->GetTab(size_t(index)));
    // A tab without a menu has no lock to ask and opens at once.
    if (!tab.GetMenu() || tab.GetMenu()->IsUnlocked()) _homeMenuGroup->ActivateTab(index);
    else if (tab.GetLock()) tab.GetLock()->ShowUnlockMessage();
}

// It waits here: whoever asks lies in a popup that another menu closes.
void UIGame::OpenHomeMenuTab(std::string menuName, std::string tabName) { StartRoutine(OpenTabRoutine(std::move(menuName), std::move(tabName))); }

// The names are taken by value, since the routine outlives the call that started it.
Routine UIGame::OpenTabRoutine(std::string menuName, std::string tabName) {
    const UIMenuTab* found = UIMenuTab::Find(_homeMenuGroup->GetObject(), menuName);
    if (!found) co_return;
    const UIMenuTab& tab = *found;
    // A locked menu leaves its tab inactive, so the wait below ends at once.
    if (!tab.IsActivated()) OpenHomeMenu(tab.GetIndex());
    while (tab.IsActivated() && !tab.GetPopup()) co_await NextFrame();
    // It is locked, or the player has gone somewhere else.
    const Ref<UIPopup> menu = tab.GetPopup();
    if (!menu) co_return;
    const UIPopupOpener& opener = UIManager::GetPopupOpener();
    while (opener.GetTopOpenPopup() && opener.GetTopOpenPopup() != menu.Get()) opener.GetTopOpenPopup()->Close();
    // Closing the others can take this menu along; the Ref is then empty.
    if (menu) ChooseHomeMenuTab(menuName, tabName);
}

// ---- for menus

void UIGame::FlashRow(SceneObject& row) {
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) VFX::SpawnAsync(screen->GetListItemLevelUpVFXPf(), &row);
}

// With two effects found on the part, a further call adds none.
void UIGame::FlashPopup(SceneObject& part) {
    // While a button is held, what it raises has to stay visible.
    if (part.GetComponentsOfChildren<VFX>().size() > 1) return;
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) VFX::SpawnAsync(screen->GetPopupLevelUpVFXPfs(), &part);
}

// ---- for those who lead the player

/// False where it is locked.
static bool ChooseTab(UITabGroup& tabs, int index) {
    // An index without a tab counts as locked.
    if (index < 0 || size_t(index) >= tabs.GetTabs().size()) return false;
    const UITab& tab = tabs.GetTab(size_t(index));
    const auto* menuTab = dynamic_cast<const UIMenuTab*>(&tab);
    if (menuTab && menuTab->GetMenu() && !menuTab->GetMenu()->IsUnlocked()) return false;
    if (!tab.IsActivated()) tabs.ActivateTab(index);
    return true;
}

// True means that asking again is of no use, not that the tab is open: an unknown name or a locked
// page gives true as well. So whoever repeats the call until it is true doesn't wait forever.
bool UIGame::ChooseHomeMenuTab(std::string_view menuName, std::string_view tabName) {
    const UIMenuTab* home = UIMenuTab::Find(_homeMenuGroup->GetObject(), menuName);
    if (!home) return true;
    if (!home->GetPopup()) return false;
    const SceneObject& menu = home->GetPopup()->GetObject();
    const UIMenuTab* tab = UIMenuTab::Find(menu, tabName);
    if (!tab) return true;
    for (UITabGroup* pages : menu.GetComponentsBelow<UITabGroup>()) {
        if (!pages->GetPanelGroup()) continue;
        for (const Ref<UIPanel>& page : pages->GetPanelGroup()->GetPanels()) {
            // Each page that holds the tab is switched to. A locked one ends the search, and pages
            // switched before it stay so.
            if (tab->GetObject().IsBelow(page->GetObject()) && !ChooseTab(*pages, page->GetIndex())) return true;
        }
    }
    ChooseTab(*tab->GetTabGroup(), tab->GetIndex());
    return true;
}

UIGame::Way UIGame::FindWay(std::string_view menuName, std::string_view tabName) const {
    UIMenuTab* home = UIMenuTab::Find(_homeMenuGroup->GetObject(), menuName);
    if (!home) return {};
    // An active home tab without a popup is still opening, so there is nothing to tap.
    if (!home->GetPopup()) return {0, home->IsActivated() ? nullptr : home, nullptr};
    UIPopup* menu = home->GetPopup();
    UIMenuTab* tab = UIMenuTab::Find(menu->GetObject(), tabName);
    if (!tab) return {0, nullptr, menu};
    for (UITabGroup* pages : menu->GetObject().GetComponentsBelow<UITabGroup>()) {
        if (!pages->GetPanelGroup()) continue;
        for (const Ref<UIPanel>& page : pages->GetPanelGroup()->GetPanels()) {
            if (!tab->GetObject().IsBelow(page->GetObject())) continue;
            UITab& pageTab = pages->GetTab(size_t(page->GetIndex()));
            // The first inactive page above the tab is the next tap. Once it is active, another
            // call gets past it.
            if (!pageTab.IsActivated()) return {1, &pageTab, menu};
        }
    }
    // A tab with a panel above it is part of a page and has depth 2; one without has depth 1.
    const bool isPart = tab->GetObject().GetComponentAbove<UIPanel>() != nullptr;
    return {isPart ? 2 : 1, tab->IsActivated() ? nullptr : tab, menu};
}

void UIGame::PressSideMenu(std::string_view menuName) {
    for (const Ref<UIGame_SubMenu>& menu : _subMenuGroup->GetMenuAll()) {
        // Returning ends the search, so of two entries with the same name only the first is
        // pressed.
        if (menu->GetMenu() && menu->GetMenu()->GetLocalizedName().str == menuName) return menu->HandleMenuBtnClicked();
    }
}
