/*
 * Reads equipment data by field name, calls for a holding lock once the fields are read, and keeps
 * the global equipment collection in step with what is loaded.
 */
#include "progression/equipment/EquipmentData.h"

#include "engine/render/Material.h"
#include "engine/render/Picture.h"
#include "framework/ClassNames.h"
#include "progression/items/Collections.h"

std::string_view EquipmentData::GetEntityClassName() const { return ClassNames::Equipment; }

void EquipmentData::OnLoaded() const {
    ItemData::OnLoaded();
    // OnUnloaded takes the same object out again, so the two must stay a pair.
    Collections::GetInstance().EquipmentCollection.Add(*this);
}

void EquipmentData::OnUnloaded() const {
    ItemData::OnUnloaded();
    Collections::GetInstance().EquipmentCollection.Remove(*this);
}

void EquipmentData::Fields(FieldVisitor& fields) {
    ItemData::Fields(fields);
    fields("equipmentType", _equipmentType)("weaponSkin", _weaponSkin)("AttachmentMaterial", _attachmentMaterial);
}

void EquipmentData::OnFieldsRead() {
    ItemData::OnFieldsRead();
    RequireHoldingLock();
}
