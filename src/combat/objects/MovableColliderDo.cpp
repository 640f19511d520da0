/*
 * Moves by a fixed vector every frame and mirrors itself to face that way.
 */
#include "combat/objects/MovableColliderDo.h"

#include "engine/core/Time.h"

#include <cmath>

void MovableColliderDo::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    ColliderDamageObject::Initialize(instanceId, game, args);
    _moveVector = dynamic_cast<const MovableColliderDoInitializationArgs&>(*args).moveVector;
    Vec3 scale = GetTransform().GetLocalScale();
    // The base class has just set the scale anew, so the flip has to follow it. A vector without
    // any x counts as leftward: 1.5 becomes -1.5.
    scale.x = _moveVector.x > 0.0f ? std::abs(scale.x) : -std::abs(scale.x);
    GetTransform().SetLocalScale(scale);
}

void MovableColliderDo::OnUpdate() { GetTransform().SetPosition(GetTransform().GetPosition() + _moveVector * Time::Delta()); }
