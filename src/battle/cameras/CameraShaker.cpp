/*
 * Turns one static Shake into a shake of each enabled shaker's camera, through a shared event.
 * ShakeCamera switches the virtual camera off and starts tweens for position and angles;
 * OnFinished lets the virtual camera go on. CameraShakerTrigger asks for the same shake when it is
 * enabled, at once or after its delay.
 */
#include "battle/cameras/CameraShaker.h"

#include "engine/animation/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/VirtualCamera.h"
#include "engine/scene/SceneObject.h"

void CameraShaker::Fields(FieldVisitor& fields) {
    fields("camera", _camera)("vCam", _vCam)("duration", _duration);
    fields("positionStrength", _positionStrength)("rotationStrength", _rotationStrength);
}

void CameraShaker::Shake() {
    if (*GlobalEnabled) (*OnShakeEvent)();
}

void CameraShaker::OnEnable() {
    _shake = OnShakeEvent->Add([this] { ShakeCamera(); });
}

void CameraShaker::ShakeCamera() {
    // The virtual camera leads the same camera and would work against the tweens.
    if (_vCam) _vCam->SetEnabled(false);
    SceneObject& camera = _camera->GetObject();
    // An earlier shake ends silently: the virtual camera stays off until the end of this one.
    Tweens::CompleteAll(camera);
    // Only this tween reports the end; the one for the angles lasts just as long, so one callback
    // serves both.
    Tweens::ShakePosition(camera, _positionStrength, _duration).OnComplete(*this, [this] { OnFinished(); });
    Tweens::Shake(
        camera, [](const SceneObject& object) { return object.GetTransform().GetLocalAngles(); },
        [](SceneObject& object, Vec3 angles) { object.GetTransform().SetLocalAngles(angles); }, _rotationStrength, _duration);
}

void CameraShaker::OnFinished() {
    if (_vCam) _vCam->GoOn();
}

// ---- CameraShakerTrigger

void CameraShakerTrigger::Fields(FieldVisitor& fields) { fields("delay", _delay); }

void CameraShakerTrigger::OnEnable() {
    if (_delay > 0.0f) StartRoutine(LandRoutine());
    else CameraShaker::Shake();
}

Routine CameraShakerTrigger::LandRoutine() {
    co_await Seconds(_delay);
    CameraShaker::Shake();
}
