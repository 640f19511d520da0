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
    /// Nobody has played here yet, and there is no room to keep who he is.
    virtual bool IsAccountUnsaved() const { return false; }
    /// As how many others he has played on this device. Where a server doesn't know him, it may know one of these.
    virtual int GetOtherCount() const { return 0; }
    /// Who signs in next: 0 is the player's own account, others follow.
    virtual void Choose(int account) {}
    /// A server has a game of the one who signed in last: it was no misread account.
    virtual void HandleAccepted() {}
    /// Of the user who signed in last. A forced refresh gives one that was issued just now.
    virtual Task<std::string> GetIdTokenAsync(bool forceRefresh) = 0;
};
