#pragma once

#include "content/menus/MenuCollectionData.h"
#include "engine/core/Lifetime.h"
#include "framework/ui/IMenu.h"
#include "progression/locks/NotificationGroup.h"
#include "progression/locks/OwnedLock.h"

#include <memory>

/// A menu of the game, or a tab in one: closed until its lock opens, and with a red dot while there is something to do
/// in it. Nothing of it is stored.
class Menu final : public Lifetime, public IMenu {
public:
    /// The settings outlive it.
    explicit Menu(const MenuSettings& settings) : _settings(settings) { _lock.Make(settings.lockSettings, this); }

    /// By which code knows it.
    const std::string& GetName() const { return _settings.localizedName.str; }
    const LocalizedString& GetLocalizedName() const override { return _settings.localizedName; }
    ILock* GetLock() const override { return _lock.Get(); }

    INotification* GetNotification() const override { return _notification.get(); }
    /// Puts a new, empty red dot in place of the one that it has. It is off while the menu is locked.
    NotificationGroup& NewNotification();

    /// From now on the lock watches its condition.
    void Activate() {
        _lock.Activate([] {});
    }

private:
    const MenuSettings& _settings;
    OwnedLock _lock;
    std::unique_ptr<NotificationGroup> _notification;
};
