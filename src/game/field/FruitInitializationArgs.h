#pragma once

#include "battle/units/WorldUnit.h"

class Fruit;
class WorldDeathTree;

/// Which fruit hangs there, and on which tree.
struct FruitInitializationArgs : UnitInitializationArgs {
    FruitInitializationArgs(Fruit& fruit, WorldDeathTree& deathTree) : fruit(&fruit), deathTree(&deathTree) {}

    Fruit* fruit;
    WorldDeathTree* deathTree;
};
