#pragma once

#include "framework/entities/EntitySpawn.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/menus/world/UIWorldMenu_PanelItem.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The worlds beside the journey: those that cost a ticket, those of each day, and those that are played for a record.
class UIWorldMenu final : public UITabbedMenu {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

    const EntitySpawn& GetWorldDetailPopupSpawn() const { return _worldDetailPopupSpawn; }

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    void SetupPanel(UIPanel& panel) override;

private:
    /// Tabs without a world are hidden. The first open one; -1 for none.
    int ShowTabs(UserClient& user);
    Routine RefreshRoutine(Ref<UIPanel> panel);
    void OpenInfo() const;

    UIPart<SceneObject> _loadingGo{this, "Contents/Body/Waiting"};
    UIPart<UIButtonController> _infoBtn{this, "Contents/Info"};
    EntitySpawn _worldDetailPopupSpawn;
    /// What each tab is about.
    std::vector<EntitySpawn> _worldInfoPopupSpawns;
};

/// One tab of it: a row for each group of worlds that can be entered today.
class UIWorldMenu_Panel final : public UIPanel {
public:
    void UpdateUI() override;

    const std::string& GetWorldTag() const { return _worldTag; }
    /// The server is asked before it is shown.
    bool IsRewardProgressRequired() const { return _requireRewardProgress; }

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    std::string _worldTag;
    bool _requireRewardProgress = false;
    UIRows<UIWorldMenu_PanelItem> _items{this, "List/Content"};
};
