#pragma once

#include "engine/scene/Component.h"

#include <string>

/// An area in which units of one tag vanish at once: they don't fall, they are gone.
class DespawnOnTriggerEnter final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnTriggerEnter(Collider& other) override;

private:
    std::string _despawnTargetTag;
};
