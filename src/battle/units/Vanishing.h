#pragma once

#include "battle/entities/EntityRef.h"

class WorldUnit;

/// The time in which a unit can't be seen, nor its shadow and what floats over it. Whoever sends it away has one of these,
/// and ends it whatever happens in between.
class Vanishing {
public:
    void Begin(WorldUnit& unit);
    /// It appears where it is now. Does nothing where nobody is away.
    void End();

private:
    EntityRef<WorldUnit> _unit;
};
