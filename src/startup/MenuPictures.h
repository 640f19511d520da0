#pragma once

#include "engine/core/Task.h"

/// What menus show.
namespace MenuPictures {

/// They open at once, also for the first time.
Task<> DrawAheadAsync();

}
