/*
 * Builds one menu for each settings entry and finds it again by id, or by name in a walk over the
 * map.
 */
#include "content/menus/MenuCollection.h"

MenuCollection::MenuCollection(const MenuCollectionData& data) : _data(data) {
    // Of entries with the same short id, the last one stays.
    for (const MenuSettings& settings : data.GetMenuSettingsAll()) AddMenu(settings.GetId(), std::make_unique<Menu>(settings));
    Use(this);
}

Menu* MenuCollection::GetMenu(uint32_t menuId) {
    const auto* menu = _idToMenu.Find(menuId);
    return menu ? menu->get() : nullptr;
}

Menu* MenuCollection::FindMenu(std::string_view name) {
    for (const auto& [id, menu] : _idToMenu) {
        if (menu->GetName() == name) return menu.get();
    }
    return nullptr;
}
