/*
 * Connects a group of tabs with a group of panels: a change of tab, or the opening of the popup,
 * sets up the panel that belongs to the activated tab. While open, the menu borrows the guide
 * quests and the toasts from the game screen, and closing gives both back.
 */
#include "ui/menus/UITabbedMenu.h"

#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/UIGame.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UITab.h"
#include "ui/screens/UIManager.h"

/// On its title, so that rows and prices stay free.
static constexpr float MessagesTop = 164.0f;
static constexpr float MessagesHeight = 92.0f;

void UITabbedMenu::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { SetupActivatedPanel(); });
}

void UITabbedMenu::OnPopupOpen(const UIPopupArgs& args) {
    _tabGroup->Open(args.User);
    UIPopupView::OnPopupOpen(args);
    // Called directly, so that the page is filled even if opening raises no change of tab.
    SetupActivatedPanel();
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    if (screen) screen->GetGuideQuests()->ChangeParent(*_guideTop);
    if (UIMessageGenerator* messages = UIManager::MessageGenerator().Get()) messages->MoveTo(MessagesTop, MessagesHeight);
}

void UITabbedMenu::OnPopupClosed() {
    UIPopupView::OnPopupClosed();
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    // Undoes ChangeParent; the screen is looked up anew, since it may have changed meanwhile.
    if (screen) screen->GetGuideQuests()->ResetParent();
    if (UIMessageGenerator* messages = UIManager::MessageGenerator().Get()) messages->MoveBack();
}

void UITabbedMenu::SetupActivatedPanel() {
    // The index of the tab also picks the panel, so both groups must keep the same order.
    if (const UITab* tab = _tabGroup->GetActivatedTab()) SetupPanel(_panelGroup->GetPanel(size_t(tab->GetIndex())));
}

void UITabbedMenu::SetupPanel(UIPanel& panel) { panel.Setup(GetUser()); }
