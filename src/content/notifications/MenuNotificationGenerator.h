#pragma once

#include "engine/assets/Asset.h"
#include "records/values/SerializableGuid.h"

#include <vector>

class IInventoryItem;
class NotificationGroup;
class UserClient;

/// The id of a menu in data. The content check looks for every one that a red dot or a button names.
using MenuId = SerializableGuid;

/// Base of the data that gives the menus of one feature their red dots: one for each menu and tab, lit by what is in
/// there. Runs once, when the player is there and the menus are still locked.
class MenuNotificationGenerator : public Asset {
public:
    virtual void SetupMenuNotification() const = 0;
    /// All menus that it serves.
    virtual std::vector<MenuId> GetMenuIds() const = 0;

protected:
    /// A new red dot for this menu. Throws where there is no such menu.
    static NotificationGroup& NewGroup(const MenuId& menuId);
    /// Lights with each of these things.
    static void AddItems(NotificationGroup& group, const std::vector<IInventoryItem*>& items);
    /// The second, which is complete now, also lights the first.
    static void AddGroup(NotificationGroup& parent, NotificationGroup& group);
    static UserClient& GetUser();
};
