#pragma once

// Each of these has its own room; include that.
#include "framework/Chance.h"
#include "framework/DelayAction.h"
#include "framework/GameColors.h"
#include "framework/GameLayers.h"
#include "framework/GameTags.h"
#include "framework/NumberTexts.h"
#include "framework/PlaneMath.h"
