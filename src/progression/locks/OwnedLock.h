#pragma once

#include "framework/EventHandlers.h"
#include "progression/locks/Lockable.h"

/// The lock of something that can be locked, for as long as it is:
///
///     _lock.Make(data.GetLockSettings(), this);
///     _lock.Activate([this] { HandleUnlocked(); });
class OwnedLock {
public:
    OwnedLock() = default;
    OwnedLock(const OwnedLock&) = delete;
    OwnedLock& operator=(const OwnedLock&) = delete;

    void Make(const LockSettings& settings, Lifetime* owner) { _lock = Lockable::NewInstance(settings, owner); }
    /// The stored state says that it was opened.
    void Drop();

    /// None once it is open.
    ILock* Get() const { return _lock.get(); }
    bool IsUnlocked() const { return !_lock; }

    /// Lets the lock watch its condition. `onUnlocked` is called once, when the lock has gone; that may be at once.
    void Activate(EmptyEventHandler onUnlocked);
    void Deactivate();

private:
    std::unique_ptr<Lockable> _lock;
    Subscription _whileActive;
};
