#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "progression/equipment/EquipmentPreset.h"

/// All presets of an Equipments, and the one that it follows.
class EquipmentPresets {
public:
    /// Nobody can choose another one, in any set, while this is false.
    inline static SharedState<bool> IsGlobalEnabled{true};
    /// While this is false, what is put on is only borrowed: it never gets into the saved state.
    inline static SharedState<bool> IsReplicationEnabled{true};

    Event<> OnActivatedPresetChangedEvent;

    /// The paths of further presets follow that of the first, and before it stands that of the active one.
    EquipmentPresets(int32_t presetCount, int32_t slotCount, int16_t presetSlotsBasePathId);

    uint32_t GetActivatedPresetId() const { return _activatedPresetId; }
    EquipmentPreset& GetActivatedPreset() { return _presets.at(_activatedPresetId); }
    /// None for an id that isn't there.
    EquipmentPreset* GetPreset(uint32_t id) { return id < _presets.size() ? &_presets[id] : nullptr; }
    const std::vector<EquipmentPreset>& GetPresetAll() const { return _presets; }
    /// Nothing for an id that isn't there.
    void ActivatePreset(uint32_t id);

    void UpdatePersistentDataNew(NewModels::EquipmentPresets& data) const;
    void LoadPersistentDataNew(const NewModels::EquipmentPresets& data, const EquipmentPreset::FindEquipment& findEquipment);

private:
    int16_t _presetSlotsBasePathId;
    std::vector<EquipmentPreset> _presets;
    uint32_t _activatedPresetId = 0;
};
