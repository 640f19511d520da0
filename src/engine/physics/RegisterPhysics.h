#pragma once

class Classes;

/// The colliders.
void RegisterPhysics(Classes& classes);
