#pragma once

#include "progression/items/ItemData.h"

class Material;

enum class EEquipmentType { None, Weapon, Necklace, Ring, Max };

/// What the hero wears and fights with.
class EquipmentData final : public ItemData {
public:
    EEquipmentType GetEquipmentType() const { return _equipmentType; }
    /// How a weapon looks in his hand, and what it is drawn with.
    const Picture* GetWeaponSkin() const { return _weaponSkin; }
    const Material* GetAttachmentMaterial() const { return _attachmentMaterial; }

    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EEquipmentType _equipmentType = EEquipmentType::None;
    const Picture* _weaponSkin = nullptr;
    const Material* _attachmentMaterial = nullptr;
};
