/*
 * Tools with which the generators build a tree of red dots: NewGroup makes a node in a menu,
 * AddItems fills it, AddGroup hangs it below another.
 */
#include "content/notifications/MenuNotificationGenerator.h"

#include "content/menus/MenuManager.h"
#include "progression/items/Item.h"
#include "state/UserClient.h"

#include <stdexcept>

NotificationGroup& MenuNotificationGenerator::NewGroup(const MenuId& menuId) {
    Menu* menu = MenuManager::GetInstance().GetMenuCollection().GetMenu(menuId.GetShortId());
    if (!menu) throw std::logic_error("there is no menu " + menuId.ToFieldText());
    // Call it once for each menu: a second call destroys the group that a parent may already point
    // to.
    return menu->NewNotification();
}

void MenuNotificationGenerator::AddItems(NotificationGroup& group, const std::vector<IInventoryItem*>& items) {
    for (IInventoryItem* thing : items) {
        // Things that aren't an Item are passed over.
        if (auto* item = dynamic_cast<Item*>(thing)) group.AddNotification(&item->GetNotification(), false);
    }
}

void MenuNotificationGenerator::AddGroup(NotificationGroup& parent, NotificationGroup& group) {
    // The child's own state is settled before the parent takes it in.
    group.UpdateIsNotified();
    parent.AddNotification(&group, false);
}

UserClient& MenuNotificationGenerator::GetUser() { return *UserClient::GetLocal(); }
