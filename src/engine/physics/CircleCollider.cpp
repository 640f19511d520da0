/*
 * Describes a circle by centre and radius alone, adding no pieces to the shape.
 */
#include "engine/physics/CircleCollider.h"

#include "engine/physics/Shape.h"

void CircleCollider::Fields(FieldVisitor& fields) {
    Collider::Fields(fields);
    fields("radius", _radius);
}

void CircleCollider::SetRadius(float radius) {
    _radius = radius;
    // Physics keeps a copy of the shape, which is now out of date.
    Refresh();
}

void CircleCollider::MakeShape(Shape& shape) const {
    const PlanePose pose(GetTransform());
    shape.center = pose.ToWorld(GetOffset());
    shape.radius = pose.ToWorld(_radius);
}
