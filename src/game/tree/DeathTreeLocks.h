#pragma once

#include "progression/locks/Lockable.h"

// Locks that watch how far the player's death tree has come.

/// Opens with a level.
class DeathTreeLevelLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;
};

/// Opens with a shape: that of its goal, or without one that of its deathTreeEvolutionLevel.
class DeathTreeEvolutionLevelLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;

private:
    int64_t GetEvolutionLevel() const;
};
