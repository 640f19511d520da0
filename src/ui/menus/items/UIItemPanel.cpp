/*
 * Lists the configured items that are equippable, and turns on the first if none is chosen yet.
 */
#include "ui/menus/items/UIItemPanel.h"

#include "progression/items/Inventory.h"
#include "progression/items/ItemData.h"
#include "state/UserClient.h"

void UIItemPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("items", _items);
}

void UIItemPanel::UpdateUI() {
    std::vector<EquippableItem*> items;
    for (const ItemData* data : _items) {
        // A null or an item of another type casts to null and gets no row.
        if (auto* item = dynamic_cast<EquippableItem*>(GetUser()->GetInventory().GetItemById(data->GetId()))) items.push_back(item);
    }
    _rows.Show(items);
    if (!items.empty() && !_toggleGroup->GetToggleOn()) _rows.GetRow(0)->GetToggle().SetOnSilently(true);
}

