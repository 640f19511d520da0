#pragma once

#include "progression/locks/Lockable.h"

class Promo;

// Locks that watch how far the player's hero has come.

/// Opens with a level. With level 0 it is always open.
class HeroLevelLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;
};

/// Opens with a promotion: that of its goal, or without one that of its promoLevel.
class HeroPromoLock final : public Lockable {
public:
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;

private:
    /// None where the hero can't get so far.
    Promo* FindPromo() const;
};
