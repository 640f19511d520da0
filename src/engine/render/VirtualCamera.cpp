/*
 * Works out each late update where this object should stand, then hands its place, rotation and
 * orthographic size to the bound camera. Following moves the object itself, so the next step eases
 * on from the smoothed, clamped place.
 */
#include "engine/render/VirtualCamera.h"

#include "engine/core/Fields.h"
#include "engine/core/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

void VirtualCamera::Fields(FieldVisitor& fields) {
    fields("camera", _camera)("follow", _follow)("offset", _offset)("distance", _distance)("damping", _damping);
    fields("orthographicSize", _orthographicSize)("boundMin", _boundMin)("boundMax", _boundMax);
}

void VirtualCamera::SetFollow(SceneObject* target) { _follow = target; }

void VirtualCamera::GoOn() {
    SetEnabled(true);
    // Set after SetEnabled, because enabling calls OnEnable, which clears the flag.
    _isSettled = true;
}

// With a damping of 0.2, a frame of 0.02 s covers 1 - e^-0.1 of the way, about 10%.
void VirtualCamera::Follow(Vec3 target) {
    Transform& own = GetTransform();
    Vec3 place = target + _offset - own.GetRotation() * Vec3(0.0f, 0.0f, _distance);
    // Having just begun, it doesn't fly there from somewhere else.
    if (_isSettled && _damping > 0.0f) place = glm::mix(own.GetPosition(), place, 1.0f - std::exp(-Time::Delta() / _damping));
    for (int axis = 0; axis < 3; ++axis) {
        // An axis whose min is above its max stays free too: std::clamp needs ordered ends.
        if (_boundMin[axis] < _boundMax[axis]) place[axis] = std::clamp(place[axis], _boundMin[axis], _boundMax[axis]);
    }
    own.SetPosition(place);
    _isSettled = true;
}

void VirtualCamera::OnLateUpdate() {
    if (_follow) Follow(_follow->GetTransform().GetPosition());
    if (!_camera) return;
    Transform& camera = _camera->GetTransform();
    camera.SetPosition(GetTransform().GetPosition());
    camera.SetRotation(GetTransform().GetRotation());
    _camera->SetOrthographicSize(_orthographicSize);
}
