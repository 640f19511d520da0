/*
 * Checks a nickname while it is typed, sends it to the server and closes the popup on success.
 * OnPopupOpen resets the dialog and decides whether it may be closed; a missing or failed answer
 * allows it later. OnPopupClosed then calls the action that came with the arguments. Requests and
 * the close after a lost connection run as routines, which the next opening stops.
 */
#include "ui/dialogs/UINickname.h"

#include "app/LoadState.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "net/services/AuthServiceClient.h"
#include "records/values/StringUtils.h"
#include "ui/popups/UIPopup.h"

/// Seconds, so that he can read why.
static constexpr double DisconnectCloseDelay = 3.0;

void UINickname::OnPopupOpen(const UIPopupArgs& args) {
    // A request or a delayed close from an earlier opening would otherwise act on this one.
    StopAllRoutines();
    // Kept in a member, because OnPopupClosed gets no arguments.
    _onClosed = args.OnClosed;
    // Whoever plays already may do without.
    SetCanClose(LoadState::IsRun());
    _inputField->SetLimit(AuthServiceClient::GetInstance().GetMaxNicknameLen());
    _alarmText->Disable();
    // There is nothing else to do here.
    _inputField->Focus();
}

void UINickname::OnPopupClosed() {
    // The member is emptied before the call, so the action runs once for each opening, and one
    // that opens the dialog again can store a new action without losing it.
    if (const UIPopupAction onClosed = std::exchange(_onClosed, nullptr)) onClosed(UIPopup::Of(GetObject()));
}

void UINickname::Listen(Subscriptions& on) {
    on += _inputField->OnTextChangedEvent.Add([this](const std::string& text) { HandleTextChanged(text); });
    on += _setNicknameBtn->GetButton().OnClickedEvent.Add([this] {
        // Clicks during a request are ignored, so that one name at a time is asked for.
        if (!_setNicknameRoutine.IsRunning()) _setNicknameRoutine = StartRoutine(SetNicknameRoutine());
    });
    on += NetworkManagerClient::OnDisconnectedEvent->Add([this] { StartRoutine(CloseRoutine()); });
}

// The popup's rule and its close button change together, so no button is shown that may not be
// used.
void UINickname::SetCanClose(bool canClose) {
    UIPopup& popup = UIPopup::Of(GetObject());
    popup.SetCanClose(canClose);
    if (popup.GetCloseBtn()) popup.GetCloseBtn()->GetObject().SetActive(canClose);
}

void UINickname::ShowAlarm(ESetNicknameResult result) {
    _alarmText->Enable();
    _alarmText->SetText(AuthServiceClient::GetSetNicknameResultTextKey(result), true);
}

void UINickname::HandleTextChanged(const std::string& text) {
    const AuthServiceClient& auth = AuthServiceClient::GetInstance();
    // Counts UTF-16 units: "abc" is 3, but a single emoji beyond the basic plane is 2.
    const int32_t length = StringUtils::GetUtf16Length(text);
    // An empty field is no mistake yet, so it is sorted out before the check for too short. With
    // limits of 2 and 8, length 1 is too short, 9 too long, and 5 goes on to the pattern.
    if (length == 0) _alarmText->Disable();
    else if (length < auth.GetMinNicknameLen()) ShowAlarm(ESetNicknameResult::MinLenUnvalid);
    else if (length > auth.GetMaxNicknameLen()) ShowAlarm(ESetNicknameResult::MaxLenUnvalid);
    else if (!auth.IsNicknameMatchedRegExp(text)) ShowAlarm(ESetNicknameResult::RegExpUnmatched);
    else _alarmText->Disable();
}

Routine UINickname::SetNicknameRoutine() {
    const Task<std::optional<SetNicknameResponse>> asking = AuthServiceClient::GetInstance().SetNicknameAsync(_inputField->GetText());
    _alarmText->Disable();
    const std::optional<SetNicknameResponse> response = co_await asking;
    if (response && response->Result == ESetNicknameResult::Success) {
        UIPopup::Of(GetObject()).Close();
        co_return;
    }
    // No response at all is shown as a plain failure. Other refusals, such as an unmatched
    // pattern, leave the permission to close as it was.
    ShowAlarm(response ? response->Result : ESetNicknameResult::Fail);
    _inputField->Focus();
    // The server can't give him one now: that shall not keep him from playing.
    if (!response || response->Result == ESetNicknameResult::Fail) SetCanClose(true);
}

Routine UINickname::CloseRoutine() {
    GameUi::Get().ShowMessage({LocalizedTextKey::Common_NetworkDisconnect, true});
    // The message appears at once; only the closing waits.
    co_await Seconds(DisconnectCloseDelay);
    UIPopup::Of(GetObject()).Close();
}
