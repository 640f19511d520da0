#pragma once

#include "engine/core/Task.h"

#include <string>

/// The device's own sign-in for games. It can vouch for the player to an authentication service.
class IGamePlatform {
public:
    virtual ~IGamePlatform() = default;

    /// Asks for a server auth code with every later sign-in.
    virtual void Initialize() = 0;
    virtual Task<bool> AuthenticateAsync() = 0;
    /// Of the player who signed in.
    virtual std::string GetServerAuthCode() const = 0;
};
