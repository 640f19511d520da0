#pragma once

#include "records/values/LocalizedString.h"

#include <cstdint>
#include <string_view>

class ILock;
class INotification;

/// One entry of the game's menus, as its buttons show it. The implementing object has a Lifetime.
class IMenu {
public:
    virtual ~IMenu() = default;

    virtual const LocalizedString& GetLocalizedName() const = 0;
    /// None once it is open.
    virtual ILock* GetLock() const = 0;
    bool IsUnlocked() const { return !GetLock(); }
    /// Not every menu has one.
    virtual INotification* GetNotification() const = 0;
};

/// All menus by their numeric ids.
class IMenuCollection {
public:
    virtual ~IMenuCollection();

    virtual IMenu* GetMenu(uint32_t menuId) = 0;
    /// By its name in the data; none where there is none.
    virtual IMenu* FindMenu(std::string_view name) = 0;

    /// None before there are any.
    static IMenuCollection* Get();
    static void Use(IMenuCollection* menus);
};
