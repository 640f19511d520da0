/*
 * Holds the one shared state from which hero hits read the stage's multipliers.
 */
#include "combat/damage/WorldDamageMultiplier.h"

SharedState<WorldDamageMultiplier> WorldDamageMultiplier::Current;
