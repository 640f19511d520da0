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
    const OrderedMap<uint32_t, std::unique_ptr<Menu>>& GetMenuAll() const { return _idToMenu; }

private:
    const MenuCollectionData& _data;
    OrderedMap<uint32_t, std::unique_ptr<Menu>> _idToMenu;
};
