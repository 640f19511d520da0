/*
 * Sums up the dots of its children into one, held off while the lock is closed. Each child's
 * change updates a stored copy and then the sum, and listeners hear of it only when the sum
 * changes.
 */
#include "progression/locks/NotificationGroup.h"

#include <algorithm>

void NotificationGroup::AddNotification(INotification* notification, bool updateIsNotified) {
    if (!notification) return;
    const size_t index = _notifications.size();
    // The handler keeps an index, not a pointer, because the vector may move its elements as it
    // grows. Children are never removed, so the index stays right.
    _notifications.push_back({notification->IsNotified(), notification->OnIsNotifiedChangedEvent.Add([this, index](INotification& changed) {
                                  _notifications[index].isNotified = changed.IsNotified();
                                  UpdateIsNotified();
                              })});
    if (updateIsNotified) UpdateIsNotified();
}

void NotificationGroup::UpdateIsNotified() {
    const bool isLocked = _lock && !_lock->IsUnlocked();
    SetNotified(!isLocked && std::ranges::any_of(_notifications, &Child::isNotified));
}

void NotificationGroup::SetLock(ILock* lock) {
    _lock = lock;
    _unlocked.Reset();
    if (!lock) return;
    _unlocked = lock->OnUnlockedEvent.Add([this] { HandleUnlocked(); });
    if (!lock->IsUnlocked()) SetNotified(false);
}

void NotificationGroup::HandleUnlocked() {
    _unlocked.Reset();
    // From here on the group counts as unlocked, and what the children reported meanwhile shows at
    // once.
    _lock = nullptr;
    UpdateIsNotified();
}

void NotificationGroup::SetNotified(bool isNotified) {
    if (_isNotified == isNotified) return;
    _isNotified = isNotified;
    OnIsNotifiedChangedEvent(*this);
}
