#pragma once

#include "content/menus/Menu.h"
#include "engine/core/OrderedMap.h"

/// All menus by their ids. While it lives, buttons and tabs find theirs in it.
class MenuCollection final : public IMenuCollection {
public:
    explicit MenuCollection(const MenuCollectionData& data);

    const MenuCollectionData& GetData() const { return _data; }
    /// None for an id that the data doesn't have.
    Menu* GetMenu(uint32_t menuId) override;
    Menu* FindMenu(std::string_view name) override;
    const OrderedMap<uint32_t, std::unique_ptr<Menu>>& GetMenuAll() const { return _idToMenu; }
    /// Takes the place of one with the same id.
    void AddMenu(uint32_t menuId, std::unique_ptr<Menu> menu) { _idToMenu[menuId] = std::move(menu); }

private:
    const MenuCollectionData& _data;
    OrderedMap<uint32_t, std::unique_ptr<Menu>> _idToMenu;
};
