#pragma once

#include "battle/units/IWorldUnit.h"

class Hero;
class HeroStats;

/// The player's own unit on the field.
class IPlayerGo : public virtual IWorldUnit {
public:
    /// The one that grows, and outlives every battle.
    virtual Hero& GetHero() const = 0;
    virtual HeroStats& GetHeroStats() const = 0;
};
