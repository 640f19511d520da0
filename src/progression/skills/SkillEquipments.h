#pragma once

#include "progression/equipment/Equipments.h"

class SkillEquipmentsSettings;

/// Whether the hero casts his skills by himself. A new player has None, which acts as Manual.
enum class ESkillCastMode : uint8_t { None, Manual, Auto, Max };

/// The skills that the hero takes into battle.
class SkillEquipments final : public Equipments {
public:
    Event<> OnSkillCastModeChangedEvent;

    SkillEquipments(const SkillEquipmentsSettings& settings, UserClient& user);

    ESkillCastMode GetCastMode() const { return _castMode; }
    void ToggleAutoCast(bool isOn);

    void LoadPersistentDataNew(const NewModels::Skills& data);
    void UpdatePersistentDataNew(NewModels::Skills& data) const;

private:
    ESkillCastMode _castMode = ESkillCastMode::Manual;
};
