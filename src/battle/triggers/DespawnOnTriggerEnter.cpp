/*
 * Despawns a unit on entering the trigger if its object bears the configured tag; colliders
 * without a unit are ignored.
 */
#include "battle/triggers/DespawnOnTriggerEnter.h"

#include "battle/units/WorldUnit.h"
#include "engine/physics/Collider.h"

void DespawnOnTriggerEnter::Fields(FieldVisitor& fields) { fields("despawnTargetTag", _despawnTargetTag); }

void DespawnOnTriggerEnter::OnTriggerEnter(Collider& other) {
    auto* unit = other.GetObject().GetComponent<WorldUnit>();
    if (unit && unit->GetObject().GetTag() == _despawnTargetTag) unit->Despawn(true);
}
