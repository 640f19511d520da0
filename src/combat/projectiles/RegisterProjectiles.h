#pragma once

class Classes;

/// Projectiles, how they fly and hit, and what sends them.
void RegisterProjectiles(Classes& classes);
