#pragma once

/// Something that a unit wears for all to see.
class IWorldEquipment {
public:
    virtual ~IWorldEquipment() = default;

    virtual void OnEquipped() = 0;
    virtual void OnUnequipped() = 0;
    virtual void Despawn(bool immediate) = 0;
};
