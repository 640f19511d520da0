/*
 * Makes locks by name and takes them from closed to open, once. Activate tries to open the lock
 * and watches only if that fails; later each watched change leads back to Unlock.
 */
#include "progression/locks/Lockable.h"

#include "framework/TestSwitches.h"
#include "records/values/ObjectFactory.h"

std::unique_ptr<Lockable> Lockable::NewInstance(const LockSettings& settings, Lifetime* owner) {
    if (TestSwitches::Get().ignoreLock) return nullptr;
    // The type HeroLevel gives the name "HeroLevelLock", so renaming an enumerator or a class
    // breaks the match.
    std::unique_ptr<Lockable> lock = ObjectFactory::NewObject<Lockable>(std::string(EnumName(settings.GetLockType())) + "Lock");
    if (lock) lock->Initialize(settings, owner);
    return lock;
}

bool Lockable::Unlock() {
    if (_isUnlocked) return true;
    if (!IsMet()) return false;
    // Set before the event, so that a handler calling Unlock again gets true and no second event.
    // After the event no member may be touched: the lock may be gone.
    _isUnlocked = true;
    Deactivate();
    // The owner drops the lock now.
    OnUnlockedEvent();
    return true;
}

void Lockable::Activate() {
    // A watch reports only later changes, so a condition that is met already has to be caught
    // here.
    if (!Unlock()) _watch = Watch();
}

UITextArgs Lockable::GetUnlockShortText() const {
    UITextArgs text = GetUnlockText();
    text.Text += "_Short";
    return text;
}

UITextArgs Lockable::MakeText(std::string_view key, std::string parameter, int64_t value) {
    UITextArgs text(std::string(key), true);
    text.ParameterValues[parameter] = std::to_string(value);
    return text;
}
