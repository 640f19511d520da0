#pragma once

#include "engine/scene/Component.h"

/// Knocks one thing off a unit that it meets, out of a range of slots.
class EquipmentSlotDeactivaterOnTriggerEnter final : public Component {
public:
    void Fields(FieldVisitor& fields) override { fields("minSlotIndex", _minSlotIndex)("maxSlotIndex", _maxSlotIndex); }
    void OnTriggerEnter(Collider& other) override;

private:
    int32_t _minSlotIndex = 0;
    int32_t _maxSlotIndex = 0;
};
