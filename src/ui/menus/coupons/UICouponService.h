#pragma once

#include "engine/ui/InputField.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

enum class EUseCouponResult : uint8_t;

/// Where the player types a code that brings something. It closes when it has; what it was is shown by then.
class UICouponService final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    Routine UseCouponRoutine();
    void ShowAlarm(EUseCouponResult result);

    UIPart<InputField> _couponInputField{this, "Contents/Body/Code"};
    UIPart<UIButtonController> _useCouponBtn{this, "Contents/Body/Use"};
    UIPart<UITextController> _alarmText{this, "Contents/Body/Alarm"};
    RoutineHandle _useCouponRoutine;
};
