/*
 * Does the nickname entry as a panel inside a dialog: checks the text while it is typed, sends it,
 * and has the dialog close or become closable according to the answer. Initialize hands over the
 * dialog and must come before a request or a lost connection, since both use that pointer.
 * Handlers and routines last only while the panel is enabled.
 */
#include "ui/dialogs/UINicknamePanel.h"

#include "engine/ui/InputField.h"
#include "framework/DelayAction.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "framework/values/StringUtils.h"
#include "net/NetworkManagerClient.h"
#include "net/services/AuthServiceClient.h"
#include "ui/dialogs/UINickname.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UINicknamePanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    // The delay is a field here, so it can be set from outside the code.
    fields("networkDisconnectPopupCloseDelay", _networkDisconnectPopupCloseDelay)("inputField", _inputField);
    fields("alarmText", _alarmText)("setNicknameBtn", _setNicknameBtn);
}

// Keeps a bare pointer: the dialog must outlive the panel's use of it.
void UINicknamePanel::Initialize(UINickname& nickname) {
    _nickname = &nickname;
    _inputField->SetLimit(AuthServiceClient::GetInstance().GetMaxNicknameLen());
    // An answer to an earlier request could otherwise close the dialog or raise an alarm after
    // this reset.
    _setNicknameRoutine.Stop();
    _alarmText->Disable();
}

void UINicknamePanel::OnEnable() {
    _whileEnabled += _inputField->OnTextChangedEvent.Add([this](const std::string& text) { HandleTextChanged(text); });
    _whileEnabled += _setNicknameBtn->OnClickedEvent.Add([this](UIButtonController&) { HandleSetNicknameBtnClicked(); });
    _whileEnabled += NetworkManagerClient::OnDisconnectedEvent->Add([this] { HandleNetworkDisconnected(); });
}

void UINicknamePanel::OnDisable() {
    _whileEnabled.Reset();
    // Ends a waiting request and a pending close too, so neither reaches the dialog once the panel
    // is off.
    StopAllRoutines();
}

void UINicknamePanel::ShowAlarm(ESetNicknameResult result) {
    _alarmText->Enable();
    _alarmText->SetText(AuthServiceClient::GetSetNicknameResultTextKey(result), true);
}

void UINicknamePanel::HandleTextChanged(const std::string& text) {
    const AuthServiceClient& auth = AuthServiceClient::GetInstance();
    const int32_t length = StringUtils::GetUtf16Length(text);
    // The order matters: an empty field clears the alarm instead of counting as too short. The
    // pattern is tried last, on a length within the limits; both limits themselves are allowed, so
    // with 2 and 8 a length of 8 passes.
    if (length == 0) _alarmText->Disable();
    else if (length < auth.GetMinNicknameLen()) ShowAlarm(ESetNicknameResult::MinLenUnvalid);
    else if (length > auth.GetMaxNicknameLen()) ShowAlarm(ESetNicknameResult::MaxLenUnvalid);
    else if (!auth.IsNicknameMatchedRegExp(text)) ShowAlarm(ESetNicknameResult::RegExpUnmatched);
    else _alarmText->Disable();
}

void UINicknamePanel::HandleSetNicknameBtnClicked() {
    // A second click while the server is still being asked starts nothing.
    if (!_setNicknameRoutine.IsRunning()) _setNicknameRoutine = StartRoutine(SetNicknameRoutine());
}

Routine UINicknamePanel::SetNicknameRoutine() {
    const Task<std::optional<SetNicknameResponse>> asking = AuthServiceClient::GetInstance().SetNicknameAsync(_inputField->GetText());
    // The alarm about the last try goes while this one is under way.
    _alarmText->Disable();
    const std::optional<SetNicknameResponse> response = co_await asking;
    if (response && response->Result == ESetNicknameResult::Success) {
        // On success the routine ends here, without an alarm.
        _nickname->Close();
        co_return;
    }
    // An empty response counts as Fail, so the player gets a reason either way. For a name that is
    // merely refused, the alarm is all that happens, and he can try another.
    ShowAlarm(response ? response->Result : ESetNicknameResult::Fail);
    // The server can't give him one now: that shall not keep him from playing.
    if (!response || response->Result == ESetNicknameResult::Fail) _nickname->AllowClosing();
}

void UINicknamePanel::HandleNetworkDisconnected() {
    GameUi::Get().ShowMessage({std::string(LocalizedTextKey::Common_NetworkDisconnect), true});
    // The message is shown first and the dialog stays for the delay. The action holds this panel,
    // but OnDisable stops the routine before it can run on a disabled one.
    StartRoutine(GameUtils::DelayActionRoutine(_networkDisconnectPopupCloseDelay, [this] { _nickname->Close(); }));
}
