#pragma once

#include "engine/core/Task.h"

#include <string>

/// An outside service that knows the player. It gives a user id, and tokens that prove it to the game's server.
class IAuthenticationService {
public:
    virtual ~IAuthenticationService() = default;

    /// Both give the user's id, or an empty text when the service has no valid user for them.
    virtual Task<std::string> SignInWithGamePlatformAsync(std::string serverAuthCode) = 0;
    virtual Task<std::string> SignInAnonymouslyAsync() = 0;
    /// Somebody has played on this device, and nobody can say who: signing in would make another player of him.
    virtual bool IsAccountLost() const { return false; }
    /// Of the user who signed in last. A forced refresh gives one that was issued just now.
    virtual Task<std::string> GetIdTokenAsync(bool forceRefresh) = 0;
};
