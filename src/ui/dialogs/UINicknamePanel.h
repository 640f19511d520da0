#pragma once

#include "engine/core/Event.h"
#include "ui/panels/UIPanel.h"

#include <string>

class InputField;
class UIButtonController;
class UINickname;
class UITextController;
enum class ESetNicknameResult : uint8_t;

/// The line for the name, what is wrong with it, and the button that asks the server.
class UINicknamePanel final : public UIPanel {
public:
    using UIPanel::Initialize;
    void Initialize(UINickname& nickname);

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleTextChanged(const std::string& text);
    void HandleSetNicknameBtnClicked();
    Routine SetNicknameRoutine();
    void HandleNetworkDisconnected();
    void ShowAlarm(ESetNicknameResult result);

    /// Seconds, so that he can read why.
    float _networkDisconnectPopupCloseDelay = 3.0f;
    Ref<InputField> _inputField;
    Ref<UITextController> _alarmText;
    Ref<UIButtonController> _setNicknameBtn;

    Ref<UINickname> _nickname;
    RoutineHandle _setNicknameRoutine;
    Subscriptions _whileEnabled;
};
