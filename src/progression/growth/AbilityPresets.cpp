/*
 * Holds the presets and the id of the active one. On a switch the id is set and reported before
 * the event is raised, so listeners already read the new preset. Loading raises no event.
 */
#include "progression/growth/AbilityPresets.h"

#include "progression/growth/IPromoable.h"
#include "progression/growth/Promos.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

AbilityPresets::AbilityPresets(Promos& promos, int32_t count) : _promos(promos) {
    // A count of 0 still gives one preset, because GetActivatedPreset indexes the vector without a
    // check.
    for (int32_t id = 0; id < std::max(count, 1); ++id) _presets.emplace_back(id, promos);
}

void AbilityPresets::ActivatePreset(uint32_t id) {
    if (!GetPreset(id)) return;
    _activatedPresetId = id;
    // The active id is stored under the path id just before that of preset 0's slots.
    GameStateReplicas::AddReplica(static_cast<int16_t>(_promos.GetPromoable().GetPromoPresetSlotsPathId() - 1), UIntFieldValue(id));
    OnActivatedPresetChangedEvent();
}

void AbilityPresets::LoadPersistentDataNew(const NewModels::AbilityPresets& data) {
    // With 3 presets, a stored id of 4 falls back to 0.
    _activatedPresetId = GetPreset(data.activatedPresetId) ? data.activatedPresetId : 0;
    for (const auto& [id, record] : data.presets) {
        if (AbilityPreset* preset = GetPreset(id)) preset->LoadPersistentDataNew(record);
    }
}

void AbilityPresets::UpdatePersistentDataNew(NewModels::AbilityPresets& data) const {
    data.activatedPresetId = _activatedPresetId;
    for (const AbilityPreset& preset : _presets) preset.UpdatePersistentDataNew(data.presets[preset.GetId()]);
}
