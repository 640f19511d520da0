/*
 * Connects a menu, found by its id, with the marks for its lock and its notification. The owner
 * calls Find first, then Follow while it is enabled and Leave when it no longer is; without a menu
 * Follow does nothing.
 */
#include "ui/panels/MenuEntry.h"

#include "engine/scene/SceneObject.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"

void MenuEntry::Fields(FieldVisitor& fields) { fields("menuId", _menuId)("popupSpawn", _popupSpawn)("lock", _lock)("uiNotification", _uiNotification); }

void MenuEntry::Find() {
    IMenuCollection* menus = IMenuCollection::Get();
    _menu = menus ? menus->GetMenu(_menuId.GetShortId()) : nullptr;
    if (!_menu) return;
    if (_lock) _lock->SetLock(_menu->GetLock());
    if (_uiNotification) _uiNotification->SetNotification(_menu->GetNotification());
}

// Where the menu is open already, onUnlocked isn't called. Otherwise the lock is dropped before
// it, so the owner's refresh finds the mark without one.
void MenuEntry::Follow(std::function<void()> onUnlocked) {
    if (!_menu) return;
    // It may have opened while nobody looked.
    if (!_menu->GetLock()) return DropLock();
    _unlocked = _menu->GetLock()->OnUnlockedEvent.Add([this, onUnlocked] {
        Leave();
        DropLock();
        onUnlocked();
    });
}

void MenuEntry::DropLock() {
    if (!_lock) return;
    _lock->SetLock(nullptr);
    _lock->UpdateUI();
}

void MenuEntry::UpdateUI() {
    if (_lock) _lock->UpdateUI();
    if (_uiNotification) _uiNotification->UpdateUI();
}
