#pragma once

#include "engine/ui/Toggle.h"
#include "ui/menus/items/UIEquipmentPanel.h"

class ItemData;

/// A thing that the player may choose among others.
class UIToggleItemPanelItem final : public UIBaseItemPanelItem {
public:
    Toggle& GetToggle() const { return *_toggle; }

private:
    UIPart<Toggle> _toggle{this, "Choice"};
};

/// Things of which one is chosen.
class UIItemPanel final : public UIPanel {
public:
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

private:
    UIPart<ToggleGroup> _toggleGroup{this, "List"};
    UIRows<UIToggleItemPanelItem> _rows{this, "List/Content"};
    std::vector<const ItemData*> _items;
};
