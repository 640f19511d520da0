/*
 * Finds the colliders in a circle around the object, on the layers of its target mask.
 */
#include "combat/objects/CircleDamageObject.h"

#include "engine/physics/Physics.h"

void CircleDamageObject::Fields(FieldVisitor& fields) {
    DamageObject::Fields(fields);
    fields("damageRadius", _damageRadius);
}

void CircleDamageObject::GetOverlapAll(std::vector<Collider*>& found) {
    // Replaces what the list held. A radius of 2 at a damage scale of 1.5 reaches 3 units.
    found = Physics::Get().FindAllInCircle(GetTransform().GetPosition(), _damageRadius * GetDamageScale(), GetTargetMask());
}
