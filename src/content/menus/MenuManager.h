#pragma once

#include "content/menus/MenuCollection.h"
#include "framework/SettingsSingleton.h"

/// Makes the game's menus once the player is there. First come the red dots, then the locks:
///
///     MenuManager::InitializeInstance(menus);
///     MenuManager::GetInstance().Setup();
///     MenuManager::GetInstance().ActivateMenuAll();
class MenuManager final : public SettingsSingleton<MenuManager, MenuCollectionData> {
public:
    /// Keeps the manager that is there, whatever data it has.
    static void InitializeInstance(const MenuCollectionData& data) {
        if (!HasInstance()) SettingsSingleton::InitializeInstance(data);
    }

    explicit MenuManager(const MenuCollectionData& data) : SettingsSingleton(data), _menuCollection(data) {}

    MenuCollection& GetMenuCollection() { return _menuCollection; }

    /// Gives the menus their red dots.
    void Setup();
    /// Locks whose condition is met open at once.
    void ActivateMenuAll();

private:
    MenuCollection _menuCollection;
};
