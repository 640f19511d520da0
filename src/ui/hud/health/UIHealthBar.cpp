/*
 * Draws health with two pictures: the front one takes a new value at once, and DOUpdateUI tweens
 * the one behind it towards the same value. _targetFill holds the last value asked for, and one
 * tween is kept and redirected for later changes.
 */
#include "ui/hud/health/UIHealthBar.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Fields.h"
#include "engine/ui/Image.h"
#include "ui/texts/UITextController.h"

void UIHealthBar::Fields(FieldVisitor& fields) {
    BaseUIHealthBar::Fields(fields);
    fields("fillImg", _fillImg)("effectImg", _effectImg)("progressTxt", _progressTxt)("fillDuration", _fillDuration);
}

void UIHealthBar::OnCreate() {
    BaseUIHealthBar::OnCreate();
    // Scales are measured from this width, so SetWidthScale(1.5) followed by SetWidthScale(1)
    // gives the first width back instead of building up.
    _startWidth = RectTransform::Of(GetObject()).GetSize().x;
}

void UIHealthBar::SetWidthScale(float scale) {
    RectTransform& rect = RectTransform::Of(GetObject());
    rect.SetSize({_startWidth * scale, rect.GetSize().y});
}

void UIHealthBar::SetText(std::string_view text, bool localize) const {
    if (_progressTxt) _progressTxt->SetText(text, localize);
}

void UIHealthBar::UpdateUI(float fill) {
    // A tween left running would pull the rear picture away from the value set below.
    _tweener.Kill();
    _targetFill = fill;
    _fillImg->SetFill(fill);
    _effectImg->SetFill(fill);
}

void UIHealthBar::UpdateUI(float fill, std::string_view fillStr, bool localize) {
    _targetFill = fill;
    _fillImg->SetFill(fill);
    SetText(fillStr, localize);
}

void UIHealthBar::DOUpdateUI() {
    _fillImg->SetFill(_targetFill);
    // One tween for the whole life of the bar: hits come often.
    if (!_tweener.GoTo(_targetFill)) _tweener = Tweens::To(*_effectImg, &Image::GetFill, &Image::SetFill, _targetFill, GetFillDuration()).Keep();
}

void UIHealthBar::DOUpdateUI(float fill) {
    // Those who ask for the same many times a second don't hold the trail up.
    if (fill == _targetFill && _tweener.IsRunning()) return;
    _targetFill = fill;
    DOUpdateUI();
}

void UIHealthBar::DOUpdateUI(float fill, std::string_view fillStr, bool localize) {
    SetText(fillStr, localize);
    DOUpdateUI(fill);
}
