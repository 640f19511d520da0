#pragma once

#include "framework/ui/UITextArgs.h"
#include "progression/equipment/EquipmentSlotPreset.h"
#include "progression/equipment/IEquipment.h"
#include "progression/items/Item.h"

/// Something to know about a thing besides its abilities, such as how long a skill rests.
struct ItemFact {
    /// A key.
    std::string Name;
    UITextArgs Value;
};

/// Base of the things that can be worn. Its equipped abilities work while it is.
class EquippableItem : public Item, public IEquipment {
public:
    Event<> OnEquipStateChangedEvent;

    uint32_t GetId() const override { return Item::GetId(); }
    bool IsUnlocked() const override { return Item::IsUnlocked(); }
    const Picture* GetIcon() const override { return Item::GetIcon(); }
    int32_t GetGrade() const override { return Item::GetGrade(); }

    /// What it does as it is now.
    virtual UITextArgs GetDescription() const;
    /// And what the tree's soul adds to that; empty for most.
    virtual UITextArgs GetSoulEffectDescription() const { return {}; }
    virtual std::vector<ItemFact> GetFacts() const { return {}; }

    int32_t GetSlot() const override { return _slot; }
    bool IsEquipableSlot(int32_t slot) const override { return _slotPreset.IsTypeAt(slot, _equipmentType); }
    std::vector<int32_t> GetSlotIndexAll() const override { return _slotPreset.GetSlotIndexAll(_equipmentType); }
    /// -1 where it fits none.
    int32_t GetSlotIndexFirst() const;

    void Activate() override;
    void LoadSlot(int32_t slot) override { _slot = slot; }
    void OnEquipped(int32_t slot) override;
    void OnUnequipped() override;

protected:
    /// `equipmentType` is one of those in the slots' preset.
    EquippableItem(const ItemData& data, int64_t amount, const EquipmentSlotPreset& slotPreset, int32_t equipmentType)
        : Item(data, amount), _slotPreset(slotPreset), _equipmentType(equipmentType) {}

private:
    const EquipmentSlotPreset& _slotPreset;
    int32_t _equipmentType;
    int32_t _slot = -1;
};
