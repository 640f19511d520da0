#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class Camera;

/// Leads a camera: each frame the camera takes its place, its turn and its size. It can follow an object, softly
/// and within bounds. While it is disabled the camera is free, for instance to be shaken.
class VirtualCamera final : public Component {
public:
    /// None: it stays where it is put.
    void SetFollow(SceneObject* target);

    float GetOrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size) { _orthographicSize = size; }

    /// Enables it again. It follows softly from where it stood, instead of being with its target at once.
    void GoOn();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { _isSettled = false; }
    void OnLateUpdate() override;

private:
    void Follow(Vec3 target);

    Ref<Camera> _camera;
    Ref<SceneObject> _follow;
    /// From the target to the point that is in the middle of the screen.
    Vec3 _offset{0.0f};
    /// From that point back to the camera.
    float _distance = 20.0f;
    /// Seconds in which it makes up for most of a lag; 0 follows at once.
    float _damping = 0.2f;
    float _orthographicSize = 8.0f;
    /// The box that it stays in while it follows; an axis whose ends are equal is free.
    Vec3 _boundMin{0.0f};
    Vec3 _boundMax{0.0f};
    bool _isSettled = false;
};
