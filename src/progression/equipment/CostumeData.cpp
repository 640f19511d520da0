/*
 * Makes costume data readable by field name and keeps the global costume collection in step with
 * what is loaded.
 */
#include "progression/equipment/CostumeData.h"

#include "engine/render/Material.h"
#include "engine/render/Picture.h"
#include "framework/ClassNames.h"
#include "progression/items/Collections.h"

std::string_view CostumeData::GetEntityClassName() const { return ClassNames::Costume; }

void CostumeData::OnLoaded() const {
    ItemData::OnLoaded();
    // OnUnloaded takes the same object out again, so the two must stay a pair.
    Collections::GetInstance().CostumeCollection.Add(*this);
}

void CostumeData::OnUnloaded() const {
    ItemData::OnUnloaded();
    Collections::GetInstance().CostumeCollection.Remove(*this);
}

void CostumeData::Fields(FieldVisitor& fields) {
    ItemData::Fields(fields);
    fields("costumeType", _costumeType)("upperIcon", _upperIcon)("skinName", _skinName)("AttachmentMaterial", _attachmentMaterial);
}
