/*
 * Holds a target for others to set and read; it moves nothing itself.
 */
#pragma once

#include "engine/scene/SceneObject.h"

/// Knows whom it follows.
class Follower final : public Component {
public:
    SceneObject* GetTarget() const { return _target.Get(); }
    void SetTarget(SceneObject* target) { _target = target; }

private:
    Ref<SceneObject> _target;
};
