/*
 * Shows progress as the fill of an image, with an optional text. The overloads with a text end in
 * SetValue(float), which ends a running movement before it sets the fill; DOSetValue ends it too,
 * so one tween at most works on the image.
 */
#include "ui/bars/UISlicedBar.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIExtension.h"

#include <fmt/format.h>

void UISlicedBar::Fields(FieldVisitor& fields) { fields("fillImg", _fillImg)("progressTxt", _progressTxt); }

float UISlicedBar::GetValue() const { return _fillImg->GetFill(); }

void UISlicedBar::SetValue(float fill) {
    // Otherwise a movement still under way would overwrite the new fill.
    KillDOSetValue();
    _fillImg->SetFill(fill);
}

void UISlicedBar::SetValue(int64_t amount, int64_t maxAmount) {
    // 3 of 4 gives a fill of 0.75 and the text "3/4". The division is done in doubles, as whole
    // numbers would give 0. The text is finished, not a key, so it isn't localized.
    SetValue(static_cast<float>(static_cast<double>(amount) / static_cast<double>(maxAmount)), fmt::format("{}/{}", amount, maxAmount), false);
}

void UISlicedBar::SetValue(float fill, std::string_view fillStr, bool localize) {
    SetValue(fill);
    if (_progressTxt) _progressTxt->SetText(fillStr, localize);
}

void UISlicedBar::DOSetValue(float fill, float duration, EEase ease) {
    KillDOSetValue();
    _valueTweener = UIExtension::DOFillAmount(*_fillImg, fill, duration).SetEase(ease);
}

// One without a group of its own is hidden whole.
static void SetVisible(SceneObject& bar, bool isVisible) {
    // With a group only the alpha changes: the object stays active while it can't be seen.
    if (CanvasGroup* group = bar.GetComponent<CanvasGroup>()) group->SetAlpha(isVisible ? 1.0f : 0.0f);
    else bar.SetActive(isVisible);
}

void UISlicedBar::Show() { SetVisible(GetObject(), true); }
void UISlicedBar::Hide() { SetVisible(GetObject(), false); }
