#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

class StraightProjectileTrajectory;

/// Sends its object back from whatever it meets, straight away from its surface.
class CollisionTest final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<StraightProjectileTrajectory> _trajectory;
};

/// The same, but away from the middle of what it meets.
class CollisionTestTrigger final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<StraightProjectileTrajectory> _trajectory;
};
