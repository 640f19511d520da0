/*
 * Passes health on to a slider controller, which takes both value and text. The DOUpdateUI calls
 * that are given a value store it in _targetFill, where the one without arguments finds it again.
 */
#include "ui/hud/health/UISliderHealthBar.h"

#include "engine/core/Fields.h"
#include "ui/widgets/UISliderController.h"

void UISliderHealthBar::Fields(FieldVisitor& fields) {
    BaseUIHealthBar::Fields(fields);
    fields("sliderController", _sliderController);
}

void UISliderHealthBar::UpdateUI(float fill) { _sliderController->UpdateValue(fill); }
void UISliderHealthBar::UpdateUI(float fill, std::string_view fillStr, bool localize) { _sliderController->UpdateValue(fill, fillStr, localize); }

void UISliderHealthBar::DOUpdateUI() {
    _sliderController->UpdateValue(_targetFill);
    _sliderController->DOValue(_targetFill, FILL_DURATION);
}

void UISliderHealthBar::DOUpdateUI(float fill) {
    _targetFill = fill;
    DOUpdateUI();
}

void UISliderHealthBar::DOUpdateUI(float fill, std::string_view fillStr, bool localize) {
    // The text is sent by itself, since the call below carries only the value.
    _sliderController->UpdateText(fillStr, localize);
    DOUpdateUI(fill);
}
