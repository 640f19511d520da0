#pragma once

#include "progression/locks/Lockable.h"

/// Never opens: what it locks isn't made yet.
class InReadyLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override { return {"Message_InReadyUnlock", true}; }

protected:
    bool IsMet() const override { return false; }
    Subscription Watch() override { return {}; }
};
