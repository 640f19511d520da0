/*
 * Narrows the circle of its base class to a ring and hits whoever is left. The inner radius goes
 * with the damage scale: 2 at a scale of 1.5 spares those within 3.
 */
#include "combat/objects/CircleEdgeDamageObject.h"

#include "battle/damage/IDamageProcessor.h"
#include "combat/objects/RingArea.h"

void CircleEdgeDamageObject::Fields(FieldVisitor& fields) {
    CircleDamageObject::Fields(fields);
    fields("insideRadius", _insideRadius);
}

void CircleEdgeDamageObject::GetOverlapAll(std::vector<Collider*>& found) {
    CircleDamageObject::GetOverlapAll(found);
    RemoveInside(found, GetTransform().GetPosition(), _insideRadius * GetDamageScale());
}

void CircleEdgeDamageObject::Hit(IDamageable& target) {
    if (!IsDamageFree()) GetDamageProcessor()->ProcessDamage(target);
}
