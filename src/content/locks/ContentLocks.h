#pragma once

#include "progression/locks/Lockable.h"

// Locks that watch how far the game has introduced itself.

/// Opens when the guide has moved on beyond a quest, counted from 1.
class GuideQuestLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;
};

/// Opens when the player has learnt the first steps. Its goal is only shown.
class TutorialLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;
};
