/*
 * Runs a timed bar and then reports the advertisement as seen and closes its popup.
 */
#include "ui/dialogs/UIAdvertisement.h"

#include "engine/animation/Tweens.h"
#include "engine/ui/Image.h"
#include "ui/popups/UIPopup.h"

void UIAdvertisement::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("duration", _duration);
}

void UIAdvertisement::OnPopupOpen(const UIPopupArgs& args) {
    // Arguments of another type throw std::bad_cast here.
    _args = &dynamic_cast<const UIAdvertisement_PopupArgs&>(args);
    UIPopupView::OnPopupOpen(args);
    // A routine left from an earlier opening would otherwise report and close too early.
    StopAllRoutines();
    StartRoutine(ShowRoutine());
}

Routine UIAdvertisement::ShowRoutine() {
    _progressImg->SetFill(0.0f);
    // Bar and wait both run in real time, so that they end together even when game time is slowed
    // or stopped.
    Tweens::To(*_progressImg, &Image::GetFill, &Image::SetFill, 1.0f, _duration).SetRealTime();
    co_await RealSeconds(_duration);
    // Before closing, because the arguments are held only as long as the dialog is open.
    _args->Seen.SetResult(true);
    UIPopup::Of(GetObject()).Close();
}
