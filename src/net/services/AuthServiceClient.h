#pragma once

#include "engine/core/Event.h"
#include "net/PendingRequest.h"
#include "net/services/AuthService.h"

#include <functional>

class User;

/// Signs the player in, and gives him a nickname.
class AuthServiceClient final : public GamerServiceClientT<AuthServiceClient, AuthService, AuthSettingsSo> {
public:
    /// None when the answer couldn't be read.
    static SharedState<Event<ESetNicknameResult>> OnNicknameSetResponseEvent;

    void Initialize(const GamerServiceSettingsSo& settingsSo) override;
    void Activate() override;

    Task<> SignInAsync(User& user);
    /// Does nothing for a player who isn't signed in. Errors of the outside service go to the caller.
    Task<> RefreshIdTokenAsync(User& user, bool forceRefresh);

    /// Lets a player without a nickname choose one; the callback runs when that is done.
    void HandleNickname(User& user, std::function<void()> callback);
    /// Gives no response when the server can't be asked or doesn't answer in time.
    Task<std::optional<SetNicknameResponse>> SetNicknameAsync(SetNicknameRequest request);
    Task<std::optional<SetNicknameResponse>> SetNicknameAsync(std::string nickname) { return SetNicknameAsync(SetNicknameRequest{std::move(nickname)}); }
    void RequestSetNickname(const SetNicknameRequest& request);

private:
    /// None when the server has to be asked.
    ESetNicknameResult CheckNickname(const std::string& nickname) const;
    void HandleSetNicknameResponse(const std::optional<SetNicknameResponse>& response);

    PendingRequest<SetNicknameResponse> _setNickname;
};
