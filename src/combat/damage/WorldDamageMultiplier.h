#pragma once

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"

/// What a stage makes of the damage of each kind on the player's side.
struct WorldDamageMultiplier {
    /// That of the stage that was entered last.
    static SharedState<WorldDamageMultiplier> Current;

    double heroBasicAttackDamageMultiplier = 1.0;
    double heroSkillDamageMultiplier = 1.0;
    double petBasicAttackDamageMultiplier = 1.0;
    double fruitBasicAttackDamageMultiplier = 1.0;
    double deathTreeSkillDamageMultiplier = 1.0;

    void Fields(FieldVisitor& fields) {
        fields("heroBasicAttackDamageMultiplier", heroBasicAttackDamageMultiplier)("heroSkillDamageMultiplier", heroSkillDamageMultiplier);
        fields("petBasicAttackDamageMultiplier", petBasicAttackDamageMultiplier)("fruitBasicAttackDamageMultiplier", fruitBasicAttackDamageMultiplier);
        fields("deathTreeSkillDamageMultiplier", deathTreeSkillDamageMultiplier);
    }
};
