#pragma once

#include <cstdint>

class WorldProgress;

/// Leads the player into a world: all popups close, and the stage is loaded. Where that is refused, he is told why.
void TryEnterWorld(const WorldProgress& world, int32_t difficulty, int32_t step);
