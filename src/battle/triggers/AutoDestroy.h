#pragma once

#include "engine/scene/Component.h"

class WorldEntity;

/// Says how long the entity on its object should live. Nobody ends it yet.
class AutoDestroy final : public Component {
public:
    float GetDuration() const { return _duration; }
    WorldEntity* GetEntity() const { return _go.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    float _duration = 0.0f;
    Ref<WorldEntity> _go;
};
