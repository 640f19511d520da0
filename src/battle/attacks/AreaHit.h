#pragma once

#include "engine/core/Math.h"
#include "engine/scene/LayerTable.h"

#include <vector>

class Collider;
class IDamageProcessor;
class Transform;

/// What attacks do that strike everybody within a collider.
namespace AreaHit {

/// Turns the area so that it points there, tilted as its attacker is.
void Turn(Collider& area, const Transform& attacker, Vec2 direction);
/// One hit for each collider of a unit. `found` is only lent for its memory. False when it touches nothing at all.
bool Strike(const Collider& area, LayerMask layers, IDamageProcessor& damageProcessor, std::vector<Collider*>& found);

}
