/*
 * Compares squared distances in x and y alone. The edge counts as inside: at radius 2, a distance
 * of exactly 2 is taken out.
 */
#include "combat/objects/RingArea.h"

#include "engine/physics/Collider.h"

#include <glm/gtx/norm.hpp>

void RemoveInside(std::vector<Collider*>& colliders, Vec2 center, float radius) {
    std::erase_if(colliders, [&](const Collider* collider) { return glm::distance2(Vec2(collider->GetTransform().GetPosition()), center) <= radius * radius; });
}
