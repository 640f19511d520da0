#pragma once

#include "battle/units/IUnitPart.h"

/// Carries the hindrances and favours that a unit is under.
class IEffectable : public IUnitPart {};
