/*
 * Starts counting with each OnEnable, in game time or real time, and then closes the popup.
 */
#include "ui/popups/UIPopupCloser.h"

#include "ui/popups/UIPopup.h"

void UIPopupCloser::Fields(FieldVisitor& fields) { fields("timer", _timer)("isRealTime", _isRealTime); }

Routine UIPopupCloser::CloseRoutine() {
    if (_isRealTime) co_await RealSeconds(_timer);
    else co_await Seconds(_timer);
    UIPopup::Of(GetObject()).Close();
}
