#pragma once

#include "engine/scene/Routine.h"

#include <functional>

namespace GameUtils {

/// Waits in game time, then runs the action.
Routine DelayActionRoutine(float delay, std::function<void()> action);

}
