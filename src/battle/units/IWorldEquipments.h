#pragma once

#include "battle/units/IUnitPart.h"

#include <vector>

class IWorldEquipment;
class SceneObject;
class WorldEquipmentSlot;

/// The places on a unit where others hang: the fruits of the tree.
class IWorldEquipments : public IUnitPart {
public:
    virtual void DeactivateSlot(int slotIndex) = 0;
    /// Where the things of each slot stand from now on.
    virtual void SetupEquipmentPoints(const std::vector<SceneObject*>& points) = 0;
    virtual bool IsValidSlot(int slotIndex) const = 0;
    virtual WorldEquipmentSlot& GetEquipmentSlot(int slotIndex) = 0;
    /// False when it didn't take it: the caller still has it.
    virtual bool Equip(int slotIndex, IWorldEquipment& equipment) = 0;
    virtual void Unequip(int slotIndex) = 0;
    virtual void DespawnEquipmentAll() = 0;
};
