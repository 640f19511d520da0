/*
 * Binds promotions, presets and dice abilities to their names in the asset, then checks them
 * against each other and against the room in the stored state. The rows of the dice abilities have
 * to run through the grades in order, again and again.
 */
#include "progression/growth/PromoSettings.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "framework/GameColors.h"

void PromoData::Fields(FieldVisitor& fields) {
    fields("id", id)("localizedName", localizedName)("localizedDes", localizedDes)("tierIcon", tierIcon)("bossIcon", bossIcon)("worldId", worldId);
    fields("abilitySettings", abilitySettings)("diceAbilitySettings", diceAbilitySettings)("lockSettings", lockSettings)("abilityLockSettings", abilityLockSettings);
}

void PromoSettings::Fields(FieldVisitor& fields) {
    fields("promos", _promos)("abilityDiceCostAtLockedSlotCount", _abilityDiceCostAtLockedSlotCount)("diceAbilities", _diceAbilities);
    fields("maxPreset", _maxPreset)("presetSlotLength", _presetSlotLength);
}

void PromoSettings::OnFieldsRead() {
    ContentRules::Require(*this, _presetSlotLength == std::ssize(_promos), "presetSlotLength", "there should be a slot for each promotion");
    // What a fourth one would be stored as is taken.
    ContentRules::Require(*this, _maxPreset <= 3, "maxPreset", "the stored state has room for 3 presets");
    // The grades are counted by their colors, so adding a color changes the pattern that the rows
    // must follow.
    const int32_t grades = std::ssize(GameUtils::Colors::GradeColorsHex);
    for (int32_t i = 0; i < std::ssize(_diceAbilities); ++i) {
        // With 5 grades, rows 0 to 4 need the grades 0 to 4, and row 5 starts again at 0.
        ContentRules::Require(*this, _diceAbilities[i].grade == i % grades, "diceAbilities/" + std::to_string(i), "each ability should have a row for every grade, from 0 on");
    }
}
