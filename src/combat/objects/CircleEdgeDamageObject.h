#pragma once

#include "combat/objects/CircleDamageObject.h"

/// Hurts all around it but for those in its middle.
class CircleEdgeDamageObject final : public CircleDamageObject {
public:
    void Fields(FieldVisitor& fields) override;

private:
    void GetOverlapAll(std::vector<Collider*>& found) override;
    /// Nobody hears of it, and without damage nothing happens.
    void Hit(IDamageable& target) override;

    float _insideRadius = 0.0f;
};
