#pragma once

#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UITabGroup.h"

class UIPanel;

/// A popup with tabs, and behind each of them a page about the things of whoever opened it (`ui/menus/tabbed`). The
/// guide quest comes along, so that the player sees how far he gets here, and toasts lie on its title.
class UITabbedMenu : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

protected:
    void Listen(Subscriptions& on) override;
    /// Its tab was chosen, or the menu was opened with it.
    virtual void SetupPanel(UIPanel& panel);
    void SetupActivatedPanel();
    UITabGroup& GetTabGroup() const { return *_tabGroup; }

private:
    UIPart<UITabGroup> _tabGroup{this, "Contents/Body/Pages"};
    UIPart<UIPanelGroup> _panelGroup{this, "Contents/Body/Panels"};
    UIPart<SceneObject> _guideTop{this, "Top/GuideTop"};
};
