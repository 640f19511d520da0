#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerTable.h"

#include <vector>

/// Looks again and again who stands on a ring around it.
class CircleEdgeCollisionDetector final : public Component {
public:
    /// After each look, whether anybody is there or not.
    Event<> OnCollisionTriggerEvent;

    void Initialize();
    void Activate() { SetEnabled(true); }
    void Deactivate() { SetEnabled(false); }

    LayerMask GetTargetMask() const { return _targetMaskInUse; }
    void SetTargetMask(LayerMask mask) { _targetMaskInUse = mask; }
    void SetScale(float scale) { _scale = scale; }

    /// Of the last look.
    const std::vector<Collider*>& GetCollisionColliders() const { return _cols; }
    /// Looks now. Gives also those within the ring.
    std::vector<Collider*> CheckCollision();

    void Fields(FieldVisitor& fields) override;
    void OnFixedUpdate() override;

private:
    float _radius = 0.0f;
    float _scale = 0.0f;
    LayerMask _targetMask;
    float _insideRadius = 0.0f;
    float _interval = 0.0f;

    LayerMask _targetMaskInUse;
    double _nextCheckTime = 0.0;
    std::vector<Collider*> _cols;
};
