#pragma once

#include "engine/scene/Component.h"

/// Turns its object evenly, for the rays behind what the player has got.
class Spin final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    /// Positive is anticlockwise.
    float _degreesPerSecond = -12.0f;
};
