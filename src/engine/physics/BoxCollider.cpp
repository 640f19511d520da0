/*
 * Describes a box as a single piece with four corners, turned and scaled by the transform.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/Shape.h"

void BoxCollider::Fields(FieldVisitor& fields) {
    Collider::Fields(fields);
    fields("size", _size);
}

void BoxCollider::SetSize(Vec2 size) {
    _size = size;
    Refresh();
}

void BoxCollider::MakeShape(Shape& shape) const {
    const PlanePose pose(GetTransform());
    const auto corner = [&](float x, float y) { return pose.ToWorld(GetOffset() + Vec2(x, y) * _size); };
    // The corners follow one another around the edge, half the size to each side of the offset.
    shape.pieces.push_back({{corner(-0.5f, -0.5f), corner(0.5f, -0.5f), corner(0.5f, 0.5f), corner(-0.5f, 0.5f)}, 4});
    shape.Enclose();
}
