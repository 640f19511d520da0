#pragma once

#include "battle/units/WorldUnit.h"

class Hero;

/// Whose deeds a hero's unit does on the field.
struct HeroInitializationArgs : UnitInitializationArgs {
    explicit HeroInitializationArgs(Hero* hero) : hero(hero) {}

    /// The one that grows; none where nobody is signed in.
    Hero* hero;
};
