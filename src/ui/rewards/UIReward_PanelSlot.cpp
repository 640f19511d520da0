/*
 * Lets a reward cell appear after a delay, with a punch of its scale and a flash that fades.
 * FlashAfter hides the cell and starts the routine, which draws the reward only when the time has
 * come. Delay and tweens run in real time.
 */
#include "ui/rewards/UIReward_PanelSlot.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectTransform.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIExtension.h"

void UIReward_PanelSlot::Fields(FieldVisitor& fields) {
    UIRewardSlot::Fields(fields);
    fields("flashImg", _flashImg)("flashDuration", _flashDuration)("punchScale", _punchScale)("punchDuration", _punchDuration)("usualSide", _usualSide);
}

void UIReward_PanelSlot::SetSide(float side) {
    RectTransform::Of(GetFrameImg()->GetObject()).SetSize(Vec2(side));
    // The text is scaled instead of resized: with a usual side of 176, a side of 264 makes it 1.5
    // times as large.
    if (UITextController* amount = GetAmountTxt()) amount->GetObject().GetTransform().SetLocalScale(Vec3(side / _usualSide));
}

void UIReward_PanelSlot::FlashAfter(float delay) {
    // An earlier routine that still waits would show the cell before its new turn.
    StopAllRoutines();
    UIExtension::Hide(UIExtension::GetCanvasGroup(GetObject()));
    StartRoutine(FlashRoutine(delay));
}

Routine UIReward_PanelSlot::FlashRoutine(float delay) {
    if (delay > 0.0f) co_await RealSeconds(delay);
    UpdateUI();
    UIExtension::Show(UIExtension::GetCanvasGroup(GetObject()));
    // A punch cut short leaves the scale somewhere in between, so it goes back to 1 before the
    // next one starts.
    Tweens::KillAll(GetObject());
    GetTransform().SetLocalScale(Vec3(1.0f));
    Tweens::PunchScale(GetObject(), _punchScale, _punchDuration, 10, 1.0f).SetRealTime();

    Tweens::KillAll(*_flashImg);
    _flashImg->SetTint(_flashImg->GetTint().WithAlpha(1.0f));
    Tweens::Fade(*_flashImg, 0.0f, _flashDuration).SetRealTime();
}
