/*
 * Declares a collider whose area is a rectangle centred on its offset, one unit wide and high by
 * default.
 */
#pragma once

#include "engine/physics/Collider.h"

class BoxCollider final : public Collider {
public:
    /// Before the object's scale.
    Vec2 GetSize() const { return _size; }
    void SetSize(Vec2 size);

    void Fields(FieldVisitor& fields) override;

private:
    void MakeShape(Shape& shape) const override;

    Vec2 _size{1.0f};
};
