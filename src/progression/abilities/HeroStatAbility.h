#pragma once

#include "progression/abilities/UnitStatAbility.h"

/// Changes a stat of the player's hero.
class HeroStatAbility final : public UnitStatAbility {
protected:
    UnitStatCollection* FindStats() const override;
};
