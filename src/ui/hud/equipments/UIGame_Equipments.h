#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

class Equipments;
class IEquipment;
class UIGame_EquipmentSlot;
class UITabGroup;

/// One quick bar, or a row of slots that a page has of its own: a stretch of the slots of an Equipments, and the presets
/// of that. Menus put things on with it:
///
///     bar.ActivateEquipMode(&skill);          the next tap on a slot puts it there
class UIGame_Equipments : public Component {
public:
    void Setup(Equipments* equipments);
    void SetupSlots();
    virtual void UpdateUI();

    /// The slots that it fits light up. None changes nothing but what waits. It ends with any change of what is worn.
    virtual void ActivateEquipMode(IEquipment* equipment);
    virtual void DeactivateEquipMode();
    /// What waits is put on there; a refusal is shown.
    virtual void EquipItem(int32_t slot);

    Equipments* GetEquipments() const { return _equipments; }
    IEquipment* GetSelectedEquipment() const { return _selectedEquipment.Get(); }
    UITabGroup* GetPresetTabGroup() const { return _presetTabGroup.Get(); }
    /// By its place on the bar.
    UIGame_EquipmentSlot& GetSlot(size_t index) const { return *_slots.at(index); }
    const std::vector<Ref<UIGame_EquipmentSlot>>& GetSlotAll() const { return _slots; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Follow();
    void HandlePresetTabChanged();
    void HandleEquipmentsChanged();

    Ref<SceneObject> _slotContainer;
    /// The place of a tab is the id of its preset. None where the player can't choose one.
    Ref<UITabGroup> _presetTabGroup;
    /// Both are shown.
    int32_t _slotStartIndex = 0;
    int32_t _slotEndIndex = 0;

    std::vector<Ref<UIGame_EquipmentSlot>> _slots;
    Equipments* _equipments = nullptr;
    Ref<IEquipment> _selectedEquipment;
    Subscriptions _whileEnabled;
};
