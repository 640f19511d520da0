/*
 * Sets the slider at once or moves it with a tween, and writes the text where there is one.
 */
#include "ui/widgets/UISliderController.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "ui/texts/UITextController.h"

void UISliderController::Fields(FieldVisitor& fields) { fields("progressTxt", _progressTxt); }

Slider& UISliderController::GetSlider() const { return *Ref<Slider>(GetObject().GetComponent<Slider>()); }

// A movement begun by DOValue isn't ended by this; KillDOValue does that.
void UISliderController::UpdateValue(float value) { GetSlider().SetValue(value); }

void UISliderController::UpdateValue(float value, std::string_view txt, bool localize) {
    UpdateValue(value);
    UpdateText(txt, localize);
}

void UISliderController::UpdateText(std::string_view txt, bool localize) {
    if (_progressTxt) _progressTxt->SetText(txt, localize);
}

void UISliderController::DOValue(float fill, float duration) {
    // The old movement ends first, or two tweens would write to the same slider.
    _tweener.Kill();
    _tweener = Tweens::To(GetSlider(), &Slider::GetValue, &Slider::SetValue, fill, duration);
}
