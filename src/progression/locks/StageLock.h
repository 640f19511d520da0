#pragma once

#include "progression/locks/Lockable.h"

/// Opens when the player has cleared the normal stage of its goal.
class StageLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;
};
