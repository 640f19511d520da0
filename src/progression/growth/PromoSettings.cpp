#include "progression/growth/PromoSettings.h"

#include "engine/render/Picture.h"

void PromoData::Fields(FieldVisitor& fields) {
    fields("id", id)("localizedName", localizedName)("localizedDes", localizedDes)("tierIcon", tierIcon)("bossIcon", bossIcon)("worldId", worldId);
    fields("abilitySettings", abilitySettings)("diceAbilitySettings", diceAbilitySettings)("lockSettings", lockSettings)("abilityLockSettings", abilityLockSettings);
}

void PromoSettings::Fields(FieldVisitor& fields) {
    fields("promos", _promos)("abilityDiceCostAtLockedSlotCount", _abilityDiceCostAtLockedSlotCount)("diceAbilities", _diceAbilities);
    fields("maxPreset", _maxPreset)("presetSlotLength", _presetSlotLength);
}
