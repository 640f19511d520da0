#pragma once

#include "engine/assets/Asset.h"
#include "progression/locks/LockSettings.h"
#include "records/values/LocalizedString.h"
#include "records/values/SerializableGuid.h"

#include <vector>

class MenuNotificationGenerator;

/// One entry of the game's menus, as its author made it. Buttons name it by its id.
struct MenuSettings {
    SerializableGuid id;
    LocalizedString localizedName;
    LockSettings lockSettings;

    uint32_t GetId() const { return id.GetShortId(); }

    void Fields(FieldVisitor& fields) { fields("id", id)("localizedName", localizedName)("lockSettings", lockSettings); }
};

/// All menus and tabs that can be locked or carry a red dot.
class MenuCollectionData final : public Asset {
public:
    const std::vector<const MenuNotificationGenerator*>& GetMenuNotificationGenerators() const { return _menuNotificationGenerators; }
    const std::vector<MenuSettings>& GetMenuSettingsAll() const { return _idToMenuSettings; }
    /// None for an id that isn't there.
    const MenuSettings* GetMenuSettings(uint32_t id) const;

    void Fields(FieldVisitor& fields) override;

private:
    /// Run once, in this order.
    std::vector<const MenuNotificationGenerator*> _menuNotificationGenerators;
    std::vector<MenuSettings> _idToMenuSettings;
};
