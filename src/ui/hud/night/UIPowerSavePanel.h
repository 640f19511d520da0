#pragma once

#include "engine/core/Event.h"
#include "records/values/DateTime.h"
#include "ui/panels/UIPanel.h"

class SceneObject;
class UIButtonController;
class UISliderController;
class UITextController;

/// What is left on the screen while the game saves power: a clock, and the battery. Two taps in quick succession bring
/// the player back, so that nothing wakes it in a pocket.
class UIPowerSavePanel final : public UIPanel {
public:
    /// The next tap is the first.
    void ResetState() { _clickCount = 0; }
    /// On a clock of twelve hours.
    void ShowTime(DateTime time);
    /// Nothing where there is no battery: a negative level.
    void ShowBattery(float level);

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// In real time: the game may stand still.
    Routine UpdateRoutine();
    void HandleDisableBtnClicked();

    /// How many taps, and within how many seconds of the first.
    int32_t _closeClickCount = 2;
    float _resetTimer = 3.0f;
    Ref<UIButtonController> _disableBtn;
    Ref<UITextController> _timeHourTxt;
    Ref<UITextController> _timeMinuteTxt;
    Ref<UISliderController> _batterySlider;
    Ref<UITextController> _batteryTxt;

    int32_t _clickCount = 0;
    double _firstClickTime = 0.0;
    RoutineHandle _updates;
    Subscription _clicked;
};
