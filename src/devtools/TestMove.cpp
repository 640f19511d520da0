/*
 * Moves its object along a ballistic arc in the plane. A request flag is picked up by the update,
 * which turns the destination into a way and starts a routine that advances the object frame by
 * frame. While that routine runs, _isMoving makes further requests wait.
 */
#include "devtools/TestMove.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

#include <glm/geometric.hpp>
#include <glm/gtc/constants.hpp>
#include <glm/gtx/rotate_vector.hpp>

#include <cmath>

void TestMove::Fields(FieldVisitor& fields) {
    fields("dest", _dest)("passingDist", _passingDist)("moveSpeed", _moveSpeed)("dragDown", _dragDown)("privateRotation", _privateRotation)("doMove", _doMove);
}

void TestMove::OnUpdate() {
    if (_isMoving || !_doMove) return;
    _doMove = false;
    SetDestination(_dest);
}

void TestMove::SetDestination(Vec3 destination) {
    const Vec2 way = Vec2(destination) - Vec2(GetTransform().GetPosition());
    // A way of length 10 with a passing distance of 2 becomes 12. Without any way there is no
    // direction, so nothing starts.
    if (Normalized(way) != Vec2(0.0f)) StartRoutine(CannonballRoutine(way + Normalized(way) * _passingDist));
}

Routine TestMove::CannonballRoutine(Vec2 way) {
    _isMoving = true;
    co_await NextFrame();
    const float direction = std::atan2(way.y, way.x);
    const float launch = glm::radians(_privateRotation);
    const float distance = glm::length(way);
    // The launch speed whose range is exactly the distance: 10 units, a pull of 10 and 45 degrees
    // give 10. The angle must lie between 0 and 90 degrees, or the sine is not positive.
    const float speed = std::sqrt(distance * _dragDown / std::sin(2.0f * launch));
    const Vec2 start(speed * std::cos(launch), speed * std::sin(launch));
    for (float time = 0.0f; time < distance / start.x;) {
        // _moveSpeed scales time, so the arc keeps its shape.
        const float delta = Time::Delta() * _moveSpeed;
        const Vec2 step(delta * start.x, delta * (start.y - time * _dragDown));
        GetTransform().SetPosition(GetTransform().GetPosition() + Vec3(glm::rotate(step, direction), 0.0f));
        time += delta;
        co_await NextFrame();
    }
    _isMoving = false;
}

Routine TestMove::CircleRoutine(Vec2 destination) {
    _isMoving = true;
    const Vec3 start = GetTransform().GetPosition();
    const Vec2 center = (Vec2(start) + destination) * 0.5f;
    const Vec2 arm = Vec2(start) - center;
    for (float angle = 0.0f; angle < glm::pi<float>() && glm::length(arm) > 0.0f;) {
        co_await NextFrame();
        angle = std::min(angle + Time::Delta() * _moveSpeed / glm::length(arm), glm::pi<float>());
        GetTransform().SetPosition(Vec3(center + glm::rotate(arm, angle), start.z));
    }
    _isMoving = false;
}
