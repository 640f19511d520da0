#pragma once

#include "battle/equipments/WorldEquipmentSlot.h"
#include "battle/units/IWorldEquipments.h"
#include "engine/scene/Component.h"

/// The places on a unit where others hang.
class WorldEquipments final : public Component, public IWorldEquipments {
public:
    /// Empties all slots; whatever hung there is forgotten.
    void Initialize(WorldUnit& unit) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    /// Ignored unless there is one for each slot; none where the unit has no such place.
    void SetupEquipmentPoints(const std::vector<SceneObject*>& points) override;
    bool IsValidSlot(int slotIndex) const override;
    WorldEquipmentSlot& GetEquipmentSlot(int slotIndex) override { return _equipmentSlots.at(static_cast<size_t>(slotIndex)); }
    std::vector<WorldEquipmentSlot>& GetEquipmentSlots() { return _equipmentSlots; }

    void ActivateSlot(int slotIndex);
    /// What hangs there goes at once.
    void DeactivateSlot(int slotIndex) override;
    bool Equip(int slotIndex, IWorldEquipment& equipment) override;
    void Unequip(int slotIndex) override;
    void DespawnEquipmentAll() override;

    void Fields(FieldVisitor& fields) override { fields("maxSlotLen", _maxSlotLen); }
    void OnCreate() override;

private:
    static void Despawn(WorldEquipmentSlot& slot);

    int32_t _maxSlotLen = 0;
    std::vector<WorldEquipmentSlot> _equipmentSlots;
};
