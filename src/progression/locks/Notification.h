#pragma once

#include "engine/core/Lifetime.h"
#include "engine/core/Ref.h"
#include "framework/ui/ILock.h"
#include "framework/ui/INotification.h"

/// The red dot of one thing, such as a quest or an item. Its owner knows when there is something to do, and says so.
class Notification final : public Lifetime, public INotification {
public:
    bool IsNotified() const override { return _isNotified; }
    /// Kept, but what a single thing says doesn't depend on it.
    void SetLock(ILock* lock) override { _lock = lock; }

    void Notify() { SetNotified(true); }
    void Denotify() { SetNotified(false); }
    /// Tells about it each time, also when nothing has changed.
    void SetNotified(bool isNotified) {
        _isNotified = isNotified;
        OnIsNotifiedChangedEvent(*this);
    }

private:
    Ref<ILock> _lock;
    bool _isNotified = false;
};
