#pragma once

#include "engine/core/Lifetime.h"
#include "engine/core/Ref.h"
#include "framework/ui/ILock.h"
#include "framework/ui/INotification.h"

#include <vector>

/// The red dot of a menu or tab: it is on while that of anything in there is, and its lock is open.
class NotificationGroup : public Lifetime, public INotification {
public:
    bool IsNotified() const override { return _isNotified; }
    void SetLock(ILock* lock) override;

    /// None is left out. Whoever adds many lets the group look once, after the last.
    void AddNotification(INotification* notification, bool updateIsNotified);
    void UpdateIsNotified();

private:
    struct Child {
        bool isNotified;
        Subscription onChanged;
    };

    void HandleUnlocked();
    void SetNotified(bool isNotified);

    std::vector<Child> _notifications;
    Ref<ILock> _lock;
    Subscription _unlocked;
    bool _isNotified = false;
};
