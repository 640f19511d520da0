/*
 * Ties a collider to Physics for as long as it is enabled. A moved transform or a changed setting
 * only notes the slot; Physics fetches the new shape before its next search.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"
#include "engine/physics/Shape.h"

void Collider::Fields(FieldVisitor& fields) { fields("isTrigger", _isTrigger)("offset", _offset); }

void Collider::SetTrigger(bool isTrigger) {
    _isTrigger = isTrigger;
    Refresh();
}

Shape Collider::GetShape() const {
    Shape shape;
    MakeShape(shape);
    return shape;
}

Vec2 Collider::GetClosestPoint(Vec2 point) const { return GetShape().GetClosestPoint(point); }

void Collider::OnEnable() {
    GetTransform().AddWatcher(*this);
    Physics::Get().Add(*this);
}

void Collider::OnDisable() {
    GetTransform().RemoveWatcher(*this);
    Physics::Get().Remove(*this);
}

void Collider::OnPlaceChanged() {
    // Without a slot there is nothing to note; Add does so when the collider is enabled.
    if (_slot != NoSlot) Physics::Get().Note(_slot);
}
