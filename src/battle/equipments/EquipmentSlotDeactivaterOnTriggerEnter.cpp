/*
 * Picks an occupied slot at random on the unit it touches, and empties and closes it.
 */
#include "battle/equipments/EquipmentSlotDeactivaterOnTriggerEnter.h"

#include "battle/equipments/WorldEquipments.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

void EquipmentSlotDeactivaterOnTriggerEnter::OnTriggerEnter(Collider& other) {
    auto* equipments = other.GetObject().GetComponent<WorldEquipments>();
    const int32_t count = _maxSlotIndex - _minSlotIndex + 1;
    if (!equipments || count <= 0) return;
    // Once around, from anywhere.
    const int32_t start = Random::Range(0, count);
    for (int32_t i = 0; i < count; ++i) {
        // With slots 2 to 4 and start 2 the order is 4, 2, 3: each slot is tried once, and an
        // empty one passes the turn on.
        const int32_t slot = _minSlotIndex + (start + i) % count;
        if (!equipments->IsValidSlot(slot) || !equipments->GetEquipmentSlot(slot).Equipment) continue;
        OnKnockedOffEvent(*equipments->GetEquipmentSlot(slot).Equipment);
        equipments->DeactivateSlot(slot);
        return;
    }
}
