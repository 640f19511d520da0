/*
 * Describes a costume's kind, icon, skin and material as read from content, and enters itself in
 * the costume collection while it is loaded.
 */
#pragma once

#include "progression/items/ItemData.h"

class Material;

// Costume passes these on as numbers, Body as 1 and Weapon as 2. Its slot layout is built from the
// same numbers, so both follow a change here.
enum class ECostumeType { None, Body, Weapon };

/// Another look for the hero or his weapon.
class CostumeData final : public ItemData {
public:
    ECostumeType GetCostumeType() const { return _costumeType; }
    const Picture* GetBodyUpperIcon() const { return _upperIcon; }
    /// Of the hero's figure.
    const std::string& GetBodySkinName() const { return _skinName; }
    const Material* GetAttachmentMaterial() const { return _attachmentMaterial; }

    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void Fields(FieldVisitor& fields) override;

private:
    ECostumeType _costumeType = ECostumeType::None;
    const Picture* _upperIcon = nullptr;
    std::string _skinName;
    const Material* _attachmentMaterial = nullptr;
};
