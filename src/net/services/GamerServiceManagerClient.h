#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Task.h"
#include "framework/SettingsSingleton.h"

#include <string>

class GamerService;
class GamerServicesSettingsSo;
class GamerServiceSettingsSo;
class User;

/// Builds the services that the settings list, keeps them by name, and knows the player for whom they work.
class GamerServiceManagerClient final : public SettingsSingleton<GamerServiceManagerClient, GamerServicesSettingsSo> {
public:
    /// Throws for a service whose class nobody knows; whoever starts the game tells the player.
    explicit GamerServiceManagerClient(const GamerServicesSettingsSo& settings);
    ~GamerServiceManagerClient();

    /// The outside platform comes first; the game starts without it too.
    static Task<> InitializeInstanceAsync(const GamerServicesSettingsSo& settings);

    void Activate();

    void SetLocalUser(User* user) { _localUser = user; }
    User* GetLocalUser() const { return _localUser; }

private:
    void AddService(const GamerServiceSettingsSo& settingsSo);

    std::vector<std::unique_ptr<GamerService>> _gamerServices;
    OrderedMap<std::string, GamerService*> _nameToGamerService;
    User* _localUser = nullptr;
};
