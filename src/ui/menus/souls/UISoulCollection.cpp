/*
 * Shows the fruits of the player's collection under the bar of those equipped in the tree, and
 * lets a button open and close the panel around them.
 */
#include "ui/menus/souls/UISoulCollection.h"

#include "game/tree/DeathTree.h"
#include "game/VT_Collections.h"
#include "progression/equipment/Equipments.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"

#include <algorithm>

// The bar is bound to the tree's fruits here, so UpdateUI only has to redraw it.
void UISoulCollection_FruitPanel::Listen(Subscriptions&) { _uiEquipments->Setup(&GetUser()->Get<DeathTree>().GetFruitEquipments()); }

void UISoulCollection_FruitPanel::UpdateUI() {
    std::vector<EquippableItem*> fruits;
    for (IInventoryItem* item : GetUser()->GetInventory().GetItemAllFrom(VT_Collections::GetInstance().FruitCollection.GetAll())) fruits.push_back(&dynamic_cast<EquippableItem&>(*item));
    // Lowest grade first; the stable sort keeps fruits of equal grade in the order in which the
    // inventory returned them.
    std::ranges::stable_sort(fruits, {}, [](const EquippableItem* fruit) { return fruit->InventoryItem::GetGrade(); });
    _slots.Show(fruits);
    _uiEquipments->UpdateUI();
}

void UISoulCollection::Listen(Subscriptions& on) {
    on += _showBtn->GetButton().OnClickedEvent.Add([this] { Toggle(); });
}

void UISoulCollection::Toggle() {
    const bool isShown = !_panel->IsActive();
    _panel->SetActive(isShown);
    if (!isShown) return;
    // This view takes the local user afresh at each showing, and gives it to the pages before the
    // tabs open.
    _panelGroup->Setup(UserClient::GetLocal());
    _tabGroup->Open(UserClient::GetLocal());
}
