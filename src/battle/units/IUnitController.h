#pragma once

#include "battle/units/IUnitPart.h"

/// The mind of a unit.
class IUnitController : public IUnitPart {};
