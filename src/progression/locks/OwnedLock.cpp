/*
 * Holds a lock until it opens, then drops it before telling the owner: having no lock means being
 * open.
 */
#include "progression/locks/OwnedLock.h"

void OwnedLock::Drop() {
    _whileActive.Reset();
    _lock.reset();
}

void OwnedLock::Activate(EmptyEventHandler onUnlocked) {
    if (!_lock) return;
    // Subscribed before the lock is activated, since it may open within that very call.
    _whileActive = _lock->OnUnlockedEvent.Add([this, onUnlocked = std::move(onUnlocked)] {
        Drop();
        onUnlocked();
    });
    _lock->Activate();
}

void OwnedLock::Deactivate() {
    _whileActive.Reset();
    if (_lock) _lock->Deactivate();
}
