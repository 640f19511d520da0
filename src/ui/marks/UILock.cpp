/*
 * Shows a cover while a lock is set and answers a tap with the unlock text. Setting the lock
 * changes nothing on screen by itself: UpdateUI has to follow.
 */
#include "ui/marks/UILock.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UILock::Fields(FieldVisitor& fields) { fields("btn", _btn)("unlockTxt", _unlockTxt)("icon", _icon)("isShort", _isShort); }

void UILock::OnEnable() {
    if (_btn) _clicked = _btn->GetButton().OnClickedEvent.Add([this] { ShowUnlockMessage(); });
}

void UILock::UpdateUI() {
    GetObject().SetActive(!IsUnlocked());
    // The short text is an object apart from the cover, so it must be switched separately.
    if (_isShort && _unlockTxt) _unlockTxt->GetObject().SetActive(!IsUnlocked());
    if (_lock && _unlockTxt) _unlockTxt->SetText(_isShort ? _lock->GetUnlockShortText() : _lock->GetUnlockText());
}

void UILock::ShowUnlockMessage() {
    if (!_lock) return;
    GameUi::Get().ShowMessage(_lock->GetUnlockText());
    if (!_icon) return;
    // Ends a shake that is still running, so that quick taps don't shake the icon from a displaced
    // position.
    Tweens::CompleteAll(*_icon);
    Tweens::ShakePosition(*_icon, {10.0f, 0.0f, 0.0f}, 0.3f, 20, 0.0f).SetRealTime();
}

void UILock::Enable() { GetObject().SetActive(true); }
void UILock::Disable() { GetObject().SetActive(false); }
