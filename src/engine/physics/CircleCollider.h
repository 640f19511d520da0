#pragma once

#include "engine/physics/Collider.h"

/// A round one. It stays round when its object is stretched: the larger scale counts.
class CircleCollider final : public Collider {
public:
    /// Before the object's scale.
    float GetRadius() const { return _radius; }
    void SetRadius(float radius);

    void Fields(FieldVisitor& fields) override;

private:
    void MakeShape(Shape& shape) const override;

    float _radius = 0.5f;
};
