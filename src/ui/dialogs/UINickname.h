#pragma once

#include "engine/ui/InputField.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIWidgets.h"
#include "ui/popups/IUIPopupListener.h"

enum class ESetNicknameResult : uint8_t;

/// Asks the player for the name by which others will know him. The game begins when it closes, so it stays until he has
/// one, or can't get one.
class UINickname final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void SetCanClose(bool canClose);
    void ShowAlarm(ESetNicknameResult result);
    void HandleTextChanged(const std::string& text);
    Routine SetNicknameRoutine();
    Routine CloseRoutine();

    UIPart<InputField> _inputField{this, "Contents/Body/Name"};
    UIPart<UITextController> _alarmText{this, "Contents/Body/Alarm"};
    UIPart<UIButtonController> _setNicknameBtn{this, "Contents/Body/Confirm"};

    UIPopupAction _onClosed;
    RoutineHandle _setNicknameRoutine;
};
