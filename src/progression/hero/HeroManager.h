/*
 * Fits the hero into the general growth of units: the base class asks for settings and promos
 * through two overrides, answered from this manager's own settings and from the user's hero.
 */
#pragma once

#include "framework/SettingsSingleton.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"

/// Lets the player's hero grow.
class HeroManager final : public SettingsSingleton<HeroManager, HeroManagerSettings>, public UnitManager {
public:
    explicit HeroManager(const HeroManagerSettings& settings) : SettingsSingleton(settings) {}

    const UnitManagerSettings& GetUnitSettings() const override { return _settings; }
    Promos& GetPromos(UserClient& user) const override;
};
