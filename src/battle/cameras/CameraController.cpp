/*
 * Moves its own object and clamps the sum, so a move past a bound ends on it.
 */
#include "battle/cameras/CameraController.h"

#include "engine/scene/SceneObject.h"

void CameraController::OnCreate() { _camera = GetObject().GetComponent<Camera>(); }

void CameraController::Move(Vec3 offset) { GetTransform().SetPosition(_limits.Clamp(GetTransform().GetPosition() + offset)); }
