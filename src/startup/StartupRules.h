#pragma once

/// What the start of the game asks of its levels, of what covers the screen while the world changes, and of the state of
/// a new player.
void CheckStartupRules();
