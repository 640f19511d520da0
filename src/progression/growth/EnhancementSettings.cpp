/*
 * Binds the enhancement data to its names in the asset and refuses entries that could not work:
 * those whose first ability is invalid or a dummy, those without steps, and those with a step that
 * has no way on to the next.
 */
#include "progression/growth/EnhancementSettings.h"

#include "framework/ClassNames.h"

void EnhancementData::Fields(FieldVisitor& fields) {
    fields("id", id)("tag", tag)("abilitySettings", abilitySettings)("lockSettings", lockSettings)("steps", steps);
}

void EnhancementData::OnFieldsRead() const {
    if (!abilitySettings.IsValid() || abilitySettings.GetAbilities().front().GetClassName() == ClassNames::DummyAbility) throw ReadError("its first ability should change a stat");
    if (steps.empty()) throw ReadError("an enhancement needs at least one step");
    // The last step needs no lock, as nothing follows it: of three steps, only 0 and 1 are
    // checked.
    for (size_t i = 0; i + 1 < steps.size(); ++i) {
        if (steps[i].stepUpLockSettings.GetLockType() == ELockType::None) throw ReadError("step " + std::to_string(i) + " can never be left: its stepUpLockSettings need a type, such as HeroLevel with the goal 0");
    }
}

void EnhancementSettings::Fields(FieldVisitor& fields) { fields("enhancements", _enhancements)("enhancementLevelUpOptions", _enhancementLevelUpOptions); }
