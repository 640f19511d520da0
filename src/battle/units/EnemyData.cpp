/*
 * Names the enemy entity class and adds the base stats to the inherited fields.
 */
#include "battle/units/EnemyData.h"

#include "framework/ClassNames.h"

std::string_view EnemyData::GetEntityClassName() const { return ClassNames::Enemy; }

void EnemyData::Fields(FieldVisitor& fields) {
    GameEntityData::Fields(fields);
    fields("baseStats", _baseStats);
}
