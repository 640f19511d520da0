#pragma once

#include "progression/locks/Lockable.h"

/// Can always be opened, and never says that it was.
class EmptyLock final : public Lockable {
public:
    bool Unlock() override { return true; }
    UITextArgs GetUnlockText() const override { return {"Message_EmptyLock", true}; }

protected:
    bool IsMet() const override { return true; }
    Subscription Watch() override { return {}; }
};
