/*
 * The flags of a preset slot go first, because a reader needs isEmpty to know whether an id
 * follows.
 */
#include "records/state/HeroRecords.h"

void NewModels::AbilityPresetSlot::ByteFields(FieldVisitor& fields) {
    fields("isLocked", isLocked)("isEmpty", isEmpty);
    if (!isEmpty) fields("abilityId", abilityId);
}

void NewModels::EquipmentPresetSlot::ByteFields(FieldVisitor& fields) {
    fields("isEmpty", isEmpty);
    if (!isEmpty) fields("equipmentId", equipmentId);
}
