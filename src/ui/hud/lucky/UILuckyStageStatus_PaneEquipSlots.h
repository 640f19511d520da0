/*
 * Holds a tag and a row of item slots, so that a panel can look up equipment by the tag and fill
 * the slots by index.
 */
#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>
#include <vector>

class UIUserStatus_ItemSlot;

/// The slots for one kind of things, which its tag names.
class UILuckyStageStatus_PaneEquipSlots final : public Component {
public:
    const std::string& GetTag() const { return _tag; }
    int32_t GetSlotSize() const { return static_cast<int32_t>(_slots.size()); }
    // An index outside 0 to GetSlotSize() - 1 throws; a negative one becomes a huge size_t.
    UIUserStatus_ItemSlot& GetSlot(int32_t index) const { return *_slots.at(static_cast<size_t>(index)); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    std::string _tag;
    Ref<SceneObject> _slotContainer;
    std::vector<Ref<UIUserStatus_ItemSlot>> _slots;
};
