#pragma once

#include <cstdint>
#include <vector>

class Picture;

/// Something that can be worn in a slot of an Equipments. The implementing object has a Lifetime.
class IEquipment {
public:
    virtual ~IEquipment() = default;

    virtual uint32_t GetId() const = 0;
    virtual bool IsUnlocked() const = 0;
    virtual const Picture* GetIcon() const = 0;
    virtual int32_t GetGrade() const = 0;

    bool IsEquipped() const { return GetSlot() >= 0; }
    /// -1 while it isn't worn.
    virtual int32_t GetSlot() const = 0;
    virtual bool IsEquipableSlot(int32_t slot) const = 0;
    /// All that it fits.
    virtual std::vector<int32_t> GetSlotIndexAll() const = 0;

    // For the Equipments.

    /// As the stored state has it: nobody is told, and it begins to work when it is activated.
    virtual void LoadSlot(int32_t slot) = 0;
    virtual void OnEquipped(int32_t slot) = 0;
    virtual void OnUnequipped() = 0;
};
