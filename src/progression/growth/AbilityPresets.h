#pragma once

#include "engine/core/Event.h"
#include "progression/growth/AbilityPreset.h"

class Promos;

/// The sets of rolled abilities between which the player can switch. What the active one holds is what works.
class AbilityPresets {
public:
    Event<> OnActivatedPresetChangedEvent;

    /// Once all promotions are there: each has a slot in every preset.
    AbilityPresets(Promos& promos, int32_t count);

    uint32_t GetActivatedPresetId() const { return _activatedPresetId; }
    AbilityPreset& GetActivatedPreset() { return _presets[_activatedPresetId]; }
    /// None for an id past the last.
    AbilityPreset* GetPreset(uint32_t id) { return id < _presets.size() ? &_presets[id] : nullptr; }
    std::vector<AbilityPreset>& GetPresetAll() { return _presets; }
    void ActivatePreset(uint32_t id);

    void LoadPersistentDataNew(const NewModels::AbilityPresets& data);
    void UpdatePersistentDataNew(NewModels::AbilityPresets& data) const;

private:
    Promos& _promos;
    std::vector<AbilityPreset> _presets;
    uint32_t _activatedPresetId = 0;
};
