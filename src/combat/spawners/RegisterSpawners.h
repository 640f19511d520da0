#pragma once

class Classes;

/// Damage objects, what goes with them, and who spawns them.
void RegisterSpawners(Classes& classes);
