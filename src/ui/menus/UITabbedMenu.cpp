#include "ui/menus/UITabbedMenu.h"

#include "framework/ui/UIPopupArgs.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UITab.h"
#include "ui/screens/UIManager.h"

void UITabbedMenu::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { SetupActivatedPanel(); });
}

void UITabbedMenu::OnPopupOpen(const UIPopupArgs& args) {
    _user = args.User;
    _tabGroup->Setup(_user);
    _tabGroup->UpdateUI();
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    SceneObject* guideTop = GetObject().FindChild("GuideTop");
    if (screen && guideTop) screen->GetGuideQuests()->ChangeParent(*guideTop);
    if (!_tabGroup->GetActivatedTab()) _tabGroup->ActivateTab(0, false);
    SetupActivatedPanel();
}

void UITabbedMenu::OnPopupClosed() {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    if (screen && GetObject().FindChild("GuideTop")) screen->GetGuideQuests()->ResetParent();
}

void UITabbedMenu::SetupActivatedPanel() {
    if (const UITab* tab = _tabGroup->GetActivatedTab()) SetupPanel(_panelGroup->GetPanel(size_t(tab->GetIndex())));
}

void UITabbedMenu::SetupPanel(UIPanel& panel) { panel.Setup(_user); }
