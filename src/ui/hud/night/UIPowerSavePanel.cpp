/*
 * Runs a clock and a battery display, and ends power saving after enough taps on one button. A
 * routine started in OnEnable refreshes both displays once per second and is stopped in OnDisable.
 * Each enabling also starts the count of taps from zero.
 */
#include "ui/hud/night/UIPowerSavePanel.h"

#include "app/IPowerSave.h"
#include "engine/core/Time.h"
#include "engine/platform/Device.h"
#include "engine/scene/SceneObject.h"
#include "records/values/TimeUtils.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"
#include "ui/widgets/UISliderController.h"

#include <fmt/format.h>

void UIPowerSavePanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("closeClickCount", _closeClickCount)("resetTimer", _resetTimer)("disableBtn", _disableBtn);
    fields("timeHourTxt", _timeHourTxt)("timeMinuteTxt", _timeMinuteTxt)("batterySlider", _batterySlider)("batteryTxt", _batteryTxt);
}

void UIPowerSavePanel::OnEnable() {
    UIPanel::OnEnable();
    ResetState();
    _clicked = _disableBtn->GetButton().OnClickedEvent.Add([this] { HandleDisableBtnClicked(); });
    _updates = StartRoutine(UpdateRoutine());
}

void UIPowerSavePanel::OnDisable() {
    UIPanel::OnDisable();
    _clicked.Reset();
    _updates.Stop();
}

Routine UIPowerSavePanel::UpdateRoutine() {
    while (true) {
        ShowTime(TimeUtils::Now());
        ShowBattery(Device::GetBatteryLevel());
        co_await RealSeconds(1.0);
    }
}

void UIPowerSavePanel::ShowTime(DateTime time) {
    // Whole minutes since midnight. At 13:05 that is 785, so the hour is 785 / 60 % 12 = 1 and the
    // minute 785 % 60 = 5. Noon and midnight both give hour 0, which is shown as 12.
    const int64_t minutes = (time.GetTicks() - time.GetDate().GetTicks()) / DateTime::TicksPerSecond / 60;
    const int64_t hour = minutes / 60 % 12;
    _timeHourTxt->SetText(fmt::format("{:02}", hour == 0 ? 12 : hour), false);
    _timeMinuteTxt->SetText(fmt::format("{:02}", minutes % 60), false);
}

void UIPowerSavePanel::ShowBattery(float level) {
    _batterySlider->GetObject().SetActive(level >= 0.0f);
    _batteryTxt->GetObject().SetActive(level >= 0.0f);
    if (level < 0.0f) return;
    _batterySlider->UpdateValue(level);
    // As a float: 0.57 would lose its last percent as a double.
    _batteryTxt->SetText(fmt::format("{}%", int(level * 100.0f)), false);
}

void UIPowerSavePanel::HandleDisableBtnClicked() {
    // The time runs from the first tap, and later taps don't extend it. With 2 taps in 3 seconds,
    // taps at 0 and 2 are enough; at 0 and 4 the second counts as a new first one.
    if (_clickCount == 0 || Time::RealNow() - _firstClickTime > _resetTimer) {
        _firstClickTime = Time::RealNow();
        _clickCount = 0;
    }
    if (++_clickCount >= _closeClickCount && IPowerSave::Get()) IPowerSave::Get()->Deactivate();
}
