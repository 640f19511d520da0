/*
 * Wraps the Equipments for the hero's pets and passes loading, activation and storing on to it.
 * Loading comes before activation, because a loaded pet begins to work only when it is activated.
 */
#pragma once

#include "progression/equipment/Equipments.h"

struct PetStatusSettings;

/// The pets that the hero takes into battle.
class PetStatus {
public:
    PetStatus(const PetStatusSettings& settings, UserClient& user);

    Equipments& GetEquipments() { return _equipments; }

    void LoadPersistentDataNew(const NewModels::Pets& data) { _equipments.LoadPersistentDataNew(data.equipments); }
    void Activate() { _equipments.Activate(); }
    void UpdatePersistentDataNew(NewModels::Pets& data) const { _equipments.UpdatePersistentDataNew(data.equipments); }

private:
    Equipments _equipments;
};
