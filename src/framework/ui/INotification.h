#pragma once

#include "engine/core/Event.h"

class ILock;

/// Says whether something is worth a look: the red dot on it. The implementing object has a Lifetime.
class INotification {
public:
    Event<INotification&> OnIsNotifiedChangedEvent;

    virtual ~INotification() = default;

    virtual bool IsNotified() const = 0;
    /// While it is locked there is nothing to see.
    virtual void SetLock(ILock* lock) = 0;
};
