/*
 * Looks menu settings up in a plain list and names the fields of the asset.
 */
#include "content/menus/MenuCollectionData.h"

#include "content/notifications/MenuNotificationGenerator.h"

#include <algorithm>

const MenuSettings* MenuCollectionData::GetMenuSettings(uint32_t id) const {
    // Of entries with the same short id this finds the first, whereas MenuCollection keeps the
    // last.
    const auto found = std::ranges::find(_idToMenuSettings, id, &MenuSettings::GetId);
    return found == _idToMenuSettings.end() ? nullptr : &*found;
}

void MenuCollectionData::Fields(FieldVisitor& fields) { fields("menuNotificationGenerators", _menuNotificationGenerators)("idToMenuSettings", _idToMenuSettings); }
