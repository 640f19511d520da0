#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

/// Throws its object to a place, in the arc of a cannonball: for trying out how things should fly.
class TestMove final : public Component {
public:
    void Move() { _doMove = true; }
    /// And a bit beyond it.
    void SetDestination(Vec3 destination);

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    Routine CannonballRoutine(Vec2 way);
    /// The other way to get there: half a circle.
    Routine CircleRoutine(Vec2 destination);

    Vec3 _dest{0.0f};
    float _passingDist = 0.0f;
    float _moveSpeed = 1.0f;
    /// How fast it falls.
    float _dragDown = 10.0f;
    /// At which it is thrown, in degrees.
    float _privateRotation = 45.0f;
    bool _doMove = false;
    bool _isMoving = false;
};
