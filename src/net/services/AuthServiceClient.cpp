/*
 * Carries sign-in results, refreshed tokens and nicknames into the User's Auth. A nickname is
 * first checked here, then sent through the NetworkManagerClient, while _setNickname holds the
 * callers until the answer comes. The answer arrives in HandleSetNicknameResponse, which Activate
 * must have registered beforehand.
 */
#include "net/services/AuthServiceClient.h"

#include "framework/TestSwitches.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "net/services/GamePlatformController.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/services/OnlineServicesController.h"
#include "net/User.h"
#include "records/values/StringUtils.h"

SharedState<Event<ESetNicknameResult>> AuthServiceClient::OnNicknameSetResponseEvent;

void AuthServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    GamerServiceClientT::Initialize(settingsSo);
    GamePlatformController::Initialize();
}

void AuthServiceClient::Activate() {
    // The handler holds a bare `this`, so the service has to outlive the registration.
    NetworkManagerClient::GetInstance().RegisterResponse<SetNicknameResponse>([this](const auto& response) { HandleSetNicknameResponse(response); });
}

// ---- sign-in

Task<> AuthServiceClient::SignInAsync(User& user) {
    const AuthResult result = co_await OnlineServicesController::SignInAsync();
    user.GetAuth().OnSignIn(result);
}

Task<> AuthServiceClient::RefreshIdTokenAsync(User& user, bool forceRefresh) {
    if (!user.GetAuth().IsAuthenticated()) co_return;
    const std::string idToken = co_await OnlineServicesController::GetIdTokenAsync(forceRefresh);
    user.GetAuth().OnIdTokenRefreshed(idToken);
}

// ---- nickname

void AuthServiceClient::HandleNickname(User& user, std::function<void()> callback) {
    // The callback runs at once when there is nothing to ask or no connection. Otherwise it waits
    // for the popup to close, whether or not a nickname was set.
    if (TestSwitches::Get().skipNickname || user.GetAuth().HasNickname() || !NetworkManagerClient::GetInstance().IsConnected()) return callback();
    auto args = std::make_unique<UIPopupArgs>();
    args->OnClosed = [callback = std::move(callback)](UIPopup&) { callback(); };
    GameUi::Get().OpenPopup(_settingsSo->GetNicknamePopupSpawn(), std::move(args));
}

ESetNicknameResult AuthServiceClient::CheckNickname(const std::string& nickname) const {
    const int32_t length = StringUtils::GetUtf16Length(nickname);
    // Both limits are inclusive. The length counts UTF-16 units, so a character outside the basic
    // plane, such as most emoji, counts as two.
    if (length < GetMinNicknameLen()) return ESetNicknameResult::MinLenUnvalid;
    if (length > GetMaxNicknameLen()) return ESetNicknameResult::MaxLenUnvalid;
    if (!IsNicknameMatchedRegExp(nickname)) return ESetNicknameResult::RegExpUnmatched;
    return ESetNicknameResult::None;
}

Task<std::optional<SetNicknameResponse>> AuthServiceClient::SetNicknameAsync(SetNicknameRequest request) {
    // While a request is under way, a second caller shares its answer; his own nickname is neither
    // checked nor sent.
    if (_setNickname.IsPending()) co_return co_await _setNickname.JoinAsync();
    // A refusal found here goes only to the caller; the event isn't raised.
    if (const ESetNicknameResult refusal = CheckNickname(request.Nickname); refusal != ESetNicknameResult::None) co_return SetNicknameResponse{refusal, {}};
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    // The lambda can refer to `request` because the parameter lives in the coroutine's frame until
    // the answer is there.
    co_return co_await _setNickname.RequestAsync(_settings->setNicknameTimeOutMs, [&] { RequestSetNickname(request); });
}

void AuthServiceClient::RequestSetNickname(const SetNicknameRequest& request) { NetworkManagerClient::GetInstance().Send(request); }

void AuthServiceClient::HandleSetNicknameResponse(const std::optional<SetNicknameResponse>& response) {
    const ESetNicknameResult result = response ? response->Result : ESetNicknameResult::None;
    if (result == ESetNicknameResult::Success) {
        // Late answers count too, and the server's spelling is the one that others see.
        if (User* user = GamerServiceManagerClient::GetInstance().GetLocalUser()) user->GetAuth().SetNickname(response->Nickname);
    }
    // Comes after SetNickname, so that those who waited find the new name already in Auth.
    _setNickname.Complete(response);
    (*OnNicknameSetResponseEvent)(result);
}
