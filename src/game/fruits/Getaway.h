#pragma once

#include "battle/units/IMovementAgent.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"

class IWorldEquipment;
class SpriteRenderer;

/// The claws of a thief. As soon as they have been at the tree he flies away, with the fruit that was knocked off there,
/// if there was one. His flight ends where a DespawnOnTriggerEnter meets him.
class Getaway final : public Component, public IMovementAgent {
public:
    int GetAgentOrder() const override { return 0; }
    void Move() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnTriggerEnter(Collider& other) override;

private:
    void Take(IWorldEquipment& prey);

    /// Shows what he has taken.
    Ref<SpriteRenderer> _prey;
    EntitySpawn _takenVFXSpawn;
    /// Units per second, to the right; he turns it to the side on which he is.
    Vec2 _velocity{0.0f};

    bool _isOnTheWay = false;
    Subscription _taken;
};
