/*
 * Reads the trainable stats and the terms of a reset from data, and rejects a stat whose abilities
 * can't be used.
 */
#include "progression/growth/StatSettings.h"

#include "engine/render/Picture.h"
#include "framework/ClassNames.h"

void StatData::Fields(FieldVisitor& fields) {
    fields("id", id)("maxLevel", maxLevel)("abilitySettings", abilitySettings)("levelUpPrice", levelUpPrice)("lockSettings", lockSettings);
}

void StatData::OnFieldsRead() const {
    // Validity is tested first, so the first ability is only looked at when the settings are
    // valid.
    if (!abilitySettings.IsValid() || abilitySettings.GetAbilities().front().GetClassName() == ClassNames::DummyAbility) throw ReadError("its first ability should change a stat");
}

void StatSettings::Fields(FieldVisitor& fields) {
    fields("statPointIcon", _statPointIcon)("statPointResetCost", _statPointResetCost);
    fields("stats", _stats)("statLevelUpOptions", _statLevelUpOptions)("statPointResetPopup", _statPointResetPopup);
}
