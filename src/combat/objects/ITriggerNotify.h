#pragma once

#include "engine/core/Event.h"

class Collider;

/// Tells who comes and goes.
class ITriggerNotify {
public:
    Event<Collider&> OnTriggerEnterEvent;
    Event<Collider&> OnTriggerExitEvent;

    virtual ~ITriggerNotify() = default;
};
