#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"

class SceneObject;

/// A trajectory that goes after a target, or to a place.
class IFollow {
public:
    Event<> OnReachedEvent;

    virtual ~IFollow() = default;

    /// None: it keeps to its destination. Only this makes one that has arrived move again.
    virtual void SetFollowTarget(const SceneObject* target) = 0;
    virtual void SetDestination(Vec3 destination) = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};
