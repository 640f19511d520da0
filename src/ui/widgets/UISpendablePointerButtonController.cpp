/*
 * Shows what a step costs in some ISpend, and stops a held button once that can't be paid.
 * SetSpendable chooses what is paid with, and Follow listens to its amount while the component
 * runs, so that each change draws the cost again. HandleStep hears the steps of the PointerButton
 * and resets it when the next one is out of reach.
 */
#include "ui/widgets/UISpendablePointerButtonController.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "engine/ui/Image.h"
#include "framework/GameColors.h"
#include "records/values/FlexibleNumber.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"

#include <utility>

void UISpendablePointerButtonController::Fields(FieldVisitor& fields) {
    UIButtonController::Fields(fields);
    fields("spendableIconImg", _spendableIconImg)("spendableAmountTxt", _spendableAmountTxt)("spendableGo", _spendableGo)("nonSpendableGo", _nonSpendableGo);
    fields("shortagePicture", _shortagePicture);
}

// None on a plain Button; then there are no steps to listen to.
PointerButton* UISpendablePointerButtonController::GetPointerButton() const { return dynamic_cast<PointerButton*>(&GetButton()); }

void UISpendablePointerButtonController::OnCreate() {
    UIButtonController::OnCreate();
    // Kept so that ShowCost can put it back after the shortage picture.
    if (const Image* image = GetObject().GetComponent<Image>()) _usualPicture = image->GetPicture();
}

void UISpendablePointerButtonController::OnEnable() {
    UIButtonController::OnEnable();
    Follow();
    if (PointerButton* button = GetPointerButton()) _stepped = button->OnPointerClickInRoutineEvent.Add([this] { HandleStep(); });
}

void UISpendablePointerButtonController::OnDisable() {
    UIButtonController::OnDisable();
    _amountChanged.Reset();
    _stepped.Reset();
}

void UISpendablePointerButtonController::SetSpendable(ISpend* spendable, int64_t spendableCost) {
    _spendable = spendable;
    _spendableCost = spendableCost;
    // Nothing is drawn here: the new cost shows with the next UpdateUI or change of amount.
    Follow();
}

void UISpendablePointerButtonController::Follow() {
    // Dropped first, so that a spendable that was replaced no longer calls here.
    _amountChanged.Reset();
    if (_spendable && IsRunning()) _amountChanged = _spendable->OnAmountChangedEvent.Add([this](ISpend&) { HandleAmountChanged(); });
    // Read anew on enabling too, so that what was spent in the meantime isn't taken for a payment
    // at the next change.
    _amount = _spendable ? _spendable->GetAmount() : 0;
}

void UISpendablePointerButtonController::HandleAmountChanged() {
    const int64_t before = std::exchange(_amount, _spendable->GetAmount());
    // Only a fall is a payment: from 100 to 70 the time is kept, from 70 to 100 it isn't.
    if (_amount < before) _lastPayment = Time::RealNow();
    ShowCost();
}

void UISpendablePointerButtonController::HandleStep() {
    if (!_spendable || _spendable->CanSpend(_spendableCost)) return;
    // The hold ends in both cases, after a refusal and after a purchase that left too little for
    // another.
    GetPointerButton()->ResetPointer();
    // Whoever listened earlier may have bought with the last of it just now; that was no refusal.
    if (!_spendableGo || _lastPayment == Time::RealNow()) return;
    // Finishes a shake that still runs, so that the new one doesn't start from a shifted position.
    Tweens::CompleteAll(*_spendableGo);
    Tweens::ShakePosition(*_spendableGo, {10.0f, 0.0f, 0.0f}, 0.3f, 20, 0.0f).SetRealTime();
}

void UISpendablePointerButtonController::UpdateUI() {
    if (_spendableGo) _spendableGo->SetActive(bool(_spendable));
    if (_nonSpendableGo) _nonSpendableGo->SetActive(!_spendable);
    if (_spendable) ShowCost();
}

void UISpendablePointerButtonController::ShowCost() {
    if (_spendableIconImg) _spendableIconImg->SetPicture(_spendable->GetIcon());
    // With the colour change disabled the cost only looks affordable; HandleStep still asks
    // CanSpend.
    const bool isAffordable = _isSpendableColorChangeDisabled || _spendable->CanSpend(_spendableCost);
    // Without a shortage picture the button keeps whatever picture it has.
    if (_shortagePicture) GetButton().SetPicture(isAffordable ? _usualPicture : _shortagePicture);
    if (!_spendableAmountTxt) return;
    const std::string_view color = isAffordable ? GameUtils::Colors::WhiteColorHex : GameUtils::Colors::CurrencyShortageRedColorHex;
    _spendableAmountTxt->SetText(FlexibleNumber::ToStringFrom(_spendableCost), false, GameUtils::Colors::GetColorFromHex(color));
}
