#pragma once

#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/IMenu.h"
#include "records/values/SerializableGuid.h"

#include <functional>

class UILock;
class UINotification;

/// What buttons and tabs of the game's menus have in common: the menu that they stand for, with its lock, its red dot
/// and its popup.
class MenuEntry {
public:
    /// As the author gave it; empty for one without a menu.
    const SerializableGuid& GetMenuId() const { return _menuId; }
    /// None where the game has no such menu.
    IMenu* GetMenu() const { return _menu.Get(); }
    const EntitySpawn& GetPopupSpawn() const { return _popupSpawn; }
    /// Also without a menu.
    bool IsUnlocked() const { return !_menu || _menu->IsUnlocked(); }
    UILock* GetLock() const { return _lock.Get(); }
    UINotification* GetUINotification() const { return _uiNotification.Get(); }

    // For the hooks and operations of their owner.
    void Fields(FieldVisitor& fields);
    void Find();
    void Follow(std::function<void()> onUnlocked);
    void Leave() { _unlocked.Reset(); }
    void UpdateUI();

private:
    void DropLock();

    SerializableGuid _menuId;
    EntitySpawn _popupSpawn;
    Ref<UILock> _lock;
    Ref<UINotification> _uiNotification;

    Ref<IMenu> _menu;
    Subscription _unlocked;
};
