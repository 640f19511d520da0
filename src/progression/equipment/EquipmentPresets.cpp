/*
 * Holds a fixed number of presets, whose ids are their positions, and remembers which one is
 * active. Activating one replicates its id and then tells the listeners; loading tells nobody. At
 * least one preset is needed, since 0 is the fallback and GetActivatedPreset throws for an id out
 * of range.
 */
#include "progression/equipment/EquipmentPresets.h"

#include "state/GameStateReplicas.h"

EquipmentPresets::EquipmentPresets(int32_t presetCount, int32_t slotCount, int16_t presetSlotsBasePathId) : _presetSlotsBasePathId(presetSlotsBasePathId) {
    // With a base of 40 and three presets the paths are 40, 41 and 42, and the active id goes to
    // 39.
    for (int32_t id = 0; id < presetCount; ++id) _presets.emplace_back(id, slotCount, static_cast<int16_t>(presetSlotsBasePathId + id));
}

void EquipmentPresets::ActivatePreset(uint32_t id) {
    if (!*IsGlobalEnabled || !GetPreset(id)) return;
    // Set before the event, since Equipments looks up the active preset when it hears of the
    // change.
    _activatedPresetId = id;
    GameStateReplicas::AddReplica(static_cast<int16_t>(_presetSlotsBasePathId - 1), UIntFieldValue(id));
    OnActivatedPresetChangedEvent();
}

void EquipmentPresets::UpdatePersistentDataNew(NewModels::EquipmentPresets& data) const {
    data.activatedPresetId = _activatedPresetId;
    for (const EquipmentPreset& preset : _presets) preset.UpdatePersistentDataNew(data.presets[preset.GetId()]);
}

void EquipmentPresets::LoadPersistentDataNew(const NewModels::EquipmentPresets& data, const EquipmentPreset::FindEquipment& findEquipment) {
    // There may have been more of them.
    _activatedPresetId = GetPreset(data.activatedPresetId) ? data.activatedPresetId : 0;
    for (const auto& [id, record] : data.presets) {
        if (EquipmentPreset* preset = GetPreset(id)) preset->LoadPersistentDataNew(record, findEquipment);
    }
}
