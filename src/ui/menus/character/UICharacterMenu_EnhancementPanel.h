/*
 * Declares the enhancement page and its row; both leave their behaviour to the growth bases,
 * except where the data comes from.
 */
#pragma once

#include "ui/menus/growth/UIBaseEnhancementPanel.h"
#include "ui/menus/growth/UIBaseEnhancementPanelItem.h"

/// Where the hero's enhancements are bought.
class UICharacterMenu_EnhancementPanel final : public UIBaseEnhancementPanel {
protected:
    Enhancements& GetEnhancements() const override;
    UnitManager& GetUnitManager() const override;
};

// Behaves just like its base; only the type is its own.
class UICharacterMenu_EnhancementPanelItem final : public UIBaseEnhancementPanelItem {};
