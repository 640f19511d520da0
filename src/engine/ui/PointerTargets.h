#pragma once

#include "engine/core/Math.h"

#include <vector>

class SceneObject;
class Sight;

/// Adds what stops a pointer at these pixels, front to back.
void FindPointerTargets(SceneObject& object, const Sight& above, Vec2 pixels, std::vector<SceneObject*>& found);
