#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/core/SharedState.h"
#include "engine/scene/Component.h"

class Camera;
class VirtualCamera;

/// Shakes its camera whenever anybody asks for a shake. Meanwhile the virtual camera that leads it is off.
class CameraShaker final : public Component {
public:
    inline static SharedState<Event<>> OnShakeEvent;
    /// The player may not like it.
    inline static SharedState<bool> GlobalEnabled{true};

    /// Every one that is enabled.
    static void Shake();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _shake.Reset(); }

private:
    void ShakeCamera();
    void OnFinished();

    Ref<Camera> _camera;
    Ref<VirtualCamera> _vCam;
    float _duration = 0.0f;
    Vec3 _positionStrength{0.0f};
    /// In degrees.
    Vec3 _rotationStrength{0.0f};
    Subscription _shake;
};

/// Shakes all cameras each time that it is enabled: for what comes down heavily.
class CameraShakerTrigger final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;

private:
    Routine LandRoutine();

    /// Seconds until it has come down.
    float _delay = 0.0f;
};
