/*
 * Adds the choice between casting by hand and casting automatically to the general equipment
 * logic, which stays in the base class. A toggle stores the mode, queues it as a replica and then
 * raises the event; loading and saving carry the mode as one byte beside the equipment data.
 */
#include "progression/skills/SkillEquipments.h"

#include "progression/equipment/EquipmentsSettings.h"
#include "progression/skills/ItemSkill.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

SkillEquipments::SkillEquipments(const SkillEquipmentsSettings& settings, UserClient& user)
    : Equipments(settings, typeid(ItemSkill), ItemSkill::EquipmentPreset, user, GameStateFieldPathIds::Hero_Skills_Equipments_Slots_Id,
                 GameStateFieldPathIds::Hero_Skills_Equipments_Presets_0_Slots_Id) {}

void SkillEquipments::ToggleAutoCast(bool isOn) {
    _castMode = isOn ? ESkillCastMode::Auto : ESkillCastMode::Manual;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Skills_CastMode_Id, ByteFieldValue(static_cast<uint8_t>(_castMode)));
    // Raised after the field is set, so a handler that calls GetCastMode gets the new mode. It is
    // raised even if the mode was the same before.
    OnSkillCastModeChangedEvent();
}

void SkillEquipments::LoadPersistentDataNew(const NewModels::Skills& data) {
    // This assignment raises no cast mode event, and None can come in this way, while the toggle
    // gives only Manual or Auto.
    _castMode = static_cast<ESkillCastMode>(data.castMode);
    Equipments::LoadPersistentDataNew(data.equipments);
}

void SkillEquipments::UpdatePersistentDataNew(NewModels::Skills& data) const {
    data.castMode = static_cast<uint8_t>(_castMode);
    Equipments::UpdatePersistentDataNew(data.equipments);
}
