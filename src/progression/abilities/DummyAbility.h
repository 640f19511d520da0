#pragma once

#include "progression/abilities/Ability.h"

/// Only a text, for what the game does elsewhere.
class DummyAbility final : public Ability {
public:
    UITextArgs GetDisplayLocalizedName(int32_t level) const override { return {GetData().GetLocalizedName().strKey, true}; }
    UITextArgs GetDisplayDescription(int32_t level) const override { return GetDisplayLocalizedName(level); }
};
