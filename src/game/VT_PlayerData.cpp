/*
 * Supplies the entity class names of hero and player data, and visits the default death tree after
 * the base player fields.
 */
#include "game/VT_PlayerData.h"

#include "game/tree/DeathTreeData.h"
#include "game/VT_ClassNames.h"

std::string_view VT_HeroData::GetEntityClassName() const { return VT_ClassNames::VT_Hero; }
std::string_view VT_PlayerData::GetEntityClassName() const { return VT_ClassNames::VT_Player; }

void VT_PlayerData::Fields(FieldVisitor& fields) {
    PlayerData::Fields(fields);
    fields("defaultDeathTree", _defaultDeathTree);
}
