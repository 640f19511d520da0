/*
 * Reads the name, description and icon fields that all entity data shares; derived classes call it
 * from their own Fields.
 */
#include "progression/items/GameEntityData.h"

#include "engine/render/Picture.h"

void GameEntityData::Fields(FieldVisitor& fields) {
    fields("localizedName", _localizedName)("localizedDes", _localizedDes)("icon", _icon);
    fields("isOverrideIconScale", _isOverrideIconScale)("overrideIconScale", _overrideIconScale);
}
