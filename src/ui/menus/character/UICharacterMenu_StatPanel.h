/*
 * Points the shared stat panel at the hero: the overrides supply the stats, the units and the
 * reset, and the rest comes from UIBaseStatPanel.
 */
#pragma once

#include "ui/menus/growth/UIBaseStatPanel.h"
#include "ui/menus/growth/UIBaseStatPanelItem.h"

class UICharacterMenu;

/// Where the hero's stats are trained.
class UICharacterMenu_StatPanel final : public UIBaseStatPanel {
public:
    void OnCreate() override;

protected:
    StatSystem& GetStats() const override;
    UnitManager& GetUnitManager() const override;
    void HandleStatPointResetBtnClicked() override;

private:
    Ref<UICharacterMenu> _menu;
};

class UICharacterMenu_StatPanelItem final : public UIBaseStatPanelItem {};
