#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class IWorldEquipment;

/// Knocks one thing off a unit that it meets, out of a range of slots.
class EquipmentSlotDeactivaterOnTriggerEnter final : public Component {
public:
    /// Raised while it still hangs there.
    Event<IWorldEquipment&> OnKnockedOffEvent;

    void Fields(FieldVisitor& fields) override { fields("minSlotIndex", _minSlotIndex)("maxSlotIndex", _maxSlotIndex); }
    void OnTriggerEnter(Collider& other) override;

private:
    int32_t _minSlotIndex = 0;
    int32_t _maxSlotIndex = 0;
};
