#pragma once

#include "engine/core/Event.h"
#include "framework/ui/UITextArgs.h"

/// Keeps something closed until a condition is met. Whoever has one drops it when it opens: no lock means open. The
/// implementing object has a Lifetime.
class ILock {
public:
    /// Once.
    Event<> OnUnlockedEvent;

    virtual ~ILock() = default;

    virtual bool IsUnlocked() const = 0;
    /// The condition is met now.
    virtual bool IsUnlockable() const = 0;
    /// False when it can't be opened yet.
    virtual bool Unlock() = 0;
    /// Only in between does it watch its condition. It may open at once.
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;

    /// What has to be done for it, as a sentence and as a few words.
    virtual UITextArgs GetUnlockText() const = 0;
    virtual UITextArgs GetUnlockShortText() const = 0;
};
