#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class Animator;
class WorldUnit;

/// Lets a unit wander about for ever, where it is only looked at and fights nobody.
class RandomMovement final : public Component {
public:
    /// Within these corners, and drawn on this layer.
    void Initialize(Vec2 boundMin, Vec2 boundMax, int layer);

    void Fields(FieldVisitor& fields) override { fields("moveSpeed", _moveSpeed); }
    void OnCreate() override;

private:
    void SetDestination();
    Vec3 GetPlace() const;
    void SetPlace(Vec3 place);

    /// Units a second.
    float _moveSpeed = 2.0f;

    Vec2 _boundMin{0.0f};
    Vec2 _boundMax{0.0f};
    WorldUnit* _unit = nullptr;
    Animator* _animator = nullptr;
    Tween _tweener;
};
