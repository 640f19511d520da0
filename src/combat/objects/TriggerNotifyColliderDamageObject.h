#pragma once

#include "combat/objects/ColliderDamageObject.h"
#include "combat/objects/ITriggerNotify.h"

/// One that also tells who comes near it and who leaves.
class TriggerNotifyColliderDamageObject final : public ColliderDamageObject, public ITriggerNotify {
public:
    void OnTriggerEnter(Collider& other) override { OnTriggerEnterEvent(other); }
    void OnTriggerExit(Collider& other) override { OnTriggerExitEvent(other); }
};
