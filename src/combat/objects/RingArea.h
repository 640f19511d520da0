#pragma once

#include "engine/core/Math.h"

#include <vector>

class Collider;

/// Takes out those whose middle lies within this distance of the centre, seen from above.
void RemoveInside(std::vector<Collider*>& colliders, Vec2 center, float radius);
