#pragma once

#include "progression/abilities/UnitStatAbility.h"

/// Changes a stat of the player's death tree.
class DeathTreeStatAbility final : public UnitStatAbility {
protected:
    UnitStatCollection* FindStats() const override;
};
