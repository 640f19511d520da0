/*
 * Ties the general growth code of UnitManager to the death tree by giving it this manager's
 * settings and the tree's promotions to work on.
 */
#pragma once

#include "framework/SettingsSingleton.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"

/// Lets the player's death tree grow.
class DeathTreeManager final : public SettingsSingleton<DeathTreeManager, DeathTreeManagerSettings>, public UnitManager {
public:
    explicit DeathTreeManager(const DeathTreeManagerSettings& settings) : SettingsSingleton(settings) {}

    const UnitManagerSettings& GetUnitSettings() const override { return _settings; }
    Promos& GetPromos(UserClient& user) const override;
};
