#pragma once

#include "battle/movement/BaseMovement.h"

/// Flies in an arc to where it is to go, and a little farther.
class UnitCircularMovement final : public BaseMovement {
public:
    void SetDestination(Vec3 destination) override;

    void OnUpdate() override;
    void Fields(FieldVisitor& fields) override;

private:
    void HandleMove();

    /// In degrees: how steeply it rises from the straight way.
    float _privateRotation = 0.0f;
    /// What pulls it back to that way.
    float _dragDown = 0.0f;
    float _passingDistance = 0.0f;
    /// Turned along the flight.
    Ref<SceneObject> _rotationTr;

    /// Of the straight way.
    float _rotationRad = 0.0f;
    /// Along it and across, at the start.
    float _vx = 0.0f;
    float _vy = 0.0f;
    /// The flight's own clock runs with the unit's speed.
    float _elapseTime = 0.0f;
    float _flightDuration = 0.0f;
};
