#pragma once

#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UIWidgets.h"

/// Every fruit that there is, the plainest first, below those that the tree bears.
class UISoulCollection_FruitPanel final : public UIPanel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIGame_Equipments> _uiEquipments{this, "Bar"};
    UIRows<UIEquipmentPanelItem> _slots{this, "List/Content"};
};

/// Over the level of the souls: a button that shows and hides what the player has collected.
class UISoulCollection final : public UIView {
public:
    void OnStart() override { _panel->SetActive(false); }

protected:
    void Listen(Subscriptions& on) override;

private:
    void Toggle();

    UIPart<UIButtonController> _showBtn{this, "Show"};
    UIPart<SceneObject> _panel{this, "Panel"};
    UIPart<UITabGroup> _tabGroup{this, "Panel/Tabs"};
    UIPart<UIPanelGroup> _panelGroup{this, "Panel/Pages"};
};
