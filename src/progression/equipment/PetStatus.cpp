/*
 * Binds a set of equipment slots to pets by giving it the class it takes, the slot layout and the
 * path ids for its stored slots.
 */
#include "progression/equipment/PetStatus.h"

#include "progression/equipment/EquipmentsSettings.h"
#include "progression/equipment/Pet.h"
#include "records/state/GameStateFieldPathIds.h"

PetStatus::PetStatus(const PetStatusSettings& settings, UserClient& user)
    : _equipments(settings.equipmentsSettings, typeid(Pet), Pet::EquipmentPreset, user, GameStateFieldPathIds::Hero_Pets_Equipments_Slots_Id,
                  GameStateFieldPathIds::Hero_Pets_Equipments_Presets_0_Slots_Id) {}
