#pragma once

#include "combat/objects/ColliderDamageObject.h"

/// One that goes straight on, and looks where it goes.
class MovableColliderDo final : public ColliderDamageObject {
public:
    using ColliderDamageObject::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void OnUpdate() override;

private:
    Vec3 _moveVector{0.0f};
};
