/*
 * Maps slot indexes to kinds of things. The kinds are kept as plain numbers, so that code for
 * different enumerations can share the base class, while the template adds typed access for one of
 * them. The list is filled in the template's constructor and has no public way to change it later.
 * One kind may stand in several slots.
 */
#pragma once

#include <cstdint>
#include <initializer_list>
#include <vector>

/// Which kind of thing each slot takes, by the slot's index.
class EquipmentSlotPreset {
public:
    int32_t GetSize() const { return std::ssize(_slotToEquipmentType); }
    const std::vector<int32_t>& GetSlotToIntEquipmentType() const { return _slotToEquipmentType; }

    // An index out of range is simply no match here, whereas GetEquipmentTypeAt throws
    // std::out_of_range for one.
    bool IsTypeAt(int32_t slotIndex, int32_t type) const { return slotIndex >= 0 && slotIndex < GetSize() && _slotToEquipmentType[slotIndex] == type; }
    /// Ascending.
    std::vector<int32_t> GetSlotIndexAll(int32_t type) const {
        std::vector<int32_t> indexes;
        for (int32_t i = 0; i < GetSize(); ++i) {
            if (_slotToEquipmentType[i] == type) indexes.push_back(i);
        }
        return indexes;
    }

protected:
    std::vector<int32_t> _slotToEquipmentType;
};

/// The same with the enumeration of that kind of things:
///
///     Costume::EquipmentPreset.GetSlotIndexFirstAt(ECostumeType::Body)
template <class T>
class EquipmentSlotPresetT final : public EquipmentSlotPreset {
public:
    EquipmentSlotPresetT(std::initializer_list<T> types) {
        for (const T type : types) _slotToEquipmentType.push_back(static_cast<int32_t>(type));
    }

    T GetEquipmentTypeAt(int32_t slotIndex) const { return static_cast<T>(_slotToEquipmentType.at(slotIndex)); }
    /// -1 where there is none.
    int32_t GetSlotIndexFirstAt(T type) const {
        // In a layout of Weapon, Ring, Ring, asking for Ring finds 1 and 2 and gives 1; asking for
        // Necklace finds nothing and gives -1.
        const std::vector<int32_t> indexes = GetSlotIndexAll(type);
        return indexes.empty() ? -1 : indexes.front();
    }
    // This overload hides the one of the base class, which therefore has to be called by its full
    // name.
    std::vector<int32_t> GetSlotIndexAll(T type) const { return EquipmentSlotPreset::GetSlotIndexAll(static_cast<int32_t>(type)); }
};
