/*
 * Sends the typed coupon code and waits for the answer in a routine, which then closes the popup
 * or shows an alarm. Each opening starts from an empty field and no alarm.
 */
#include "ui/menus/coupons/UICouponService.h"

#include "online/CouponServiceClient.h"
#include "ui/popups/UIPopup.h"

void UICouponService::OnPopupOpen(const UIPopupArgs& args) {
    // A routine left from an earlier opening could otherwise close the popup or raise its alarm
    // now.
    StopAllRoutines();
    _couponInputField->Clear();
    _couponInputField->SetLimit(CouponService::GetInstance().GetMaxLength());
    _alarmText->Disable();
    UIPopupView::OnPopupOpen(args);
}

void UICouponService::Listen(Subscriptions& on) {
    on += _useCouponBtn->GetButton().OnClickedEvent.Add([this] {
        // Clicks are ignored while a code is still being asked for, so one click leads to one
        // request.
        if (!_useCouponRoutine.IsRunning()) _useCouponRoutine = StartRoutine(UseCouponRoutine());
    });
}

void UICouponService::ShowAlarm(EUseCouponResult result) {
    _alarmText->Enable();
    _alarmText->SetText(CouponService::GetUseCouponResultTextKey(result), true);
}

Routine UICouponService::UseCouponRoutine() {
    const std::string code = _couponInputField->GetText();
    const Task<std::optional<UseCouponResponse>> asking = CouponServiceClient::GetInstance().UseCouponAsync({code});
    _alarmText->Disable();
    const std::optional<UseCouponResponse> response = co_await asking;
    if (response && response->Result == EUseCouponResult::Success) {
        UIPopup::Of(GetObject()).Close();
        co_return;
    }
    const bool isCode = CouponService::GetInstance().IsCouponCodeValid(code);
    // Without an answer the code's form decides: a well-formed one gives Fail, another Unvalid. An
    // answer's own result goes before both.
    ShowAlarm(response ? response->Result : isCode ? EUseCouponResult::Fail : EUseCouponResult::Unvalid);
}
