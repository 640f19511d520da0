/*
 * Dresses a figure, or picks a portrait, from what the hero wears. Costumes and real equipment are
 * looked up apart, each in the first slot of the wanted type, and where nothing fits the look
 * falls back on something plainer.
 */
#include "battle/graphics/HeroLook.h"

#include "battle/graphics/SkeletalGraphic.h"
#include "progression/equipment/Costume.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/BaseHeroData.h"
#include "progression/hero/Hero.h"

// The cast gives null for a null item as well as for one of another class, so callers have one
// case to check.
static const CostumeData* FindCostume(const Hero& hero, ECostumeType type) {
    const auto* costume = dynamic_cast<const Costume*>(hero.GetCostumeEquipments().GetEquipment(Costume::EquipmentPreset.GetSlotIndexFirstAt(type)));
    return costume ? &costume->GetCostumeData() : nullptr;
}

static const EquipmentData* FindWeapon(const Hero& hero) {
    const auto* weapon = dynamic_cast<const Equipment*>(hero.GetEquipmentEquipments().GetEquipment(Equipment::EquipmentPreset.GetSlotIndexFirstAt(EEquipmentType::Weapon)));
    return weapon ? &weapon->GetEquipmentData() : nullptr;
}

void HeroLook::ShowBody(SkeletalGraphic& graphic, const Hero& hero) {
    const CostumeData* body = FindCostume(hero, ECostumeType::Body);
    // The empty name makes SetSkin take the figure's default skin.
    graphic.SetSkin(body ? body->GetBodySkinName() : "");
}

void HeroLook::ShowWeapon(SkeletalGraphic& graphic, const Hero& hero) {
    // The costume wins even if its icon is null: the graphic then shows its default sprite, not
    // the weapon that is really carried.
    if (const CostumeData* costume = FindCostume(hero, ECostumeType::Weapon)) graphic.SetAttachment(costume->GetIcon(), costume->GetAttachmentMaterial());
    else if (const EquipmentData* weapon = FindWeapon(hero)) graphic.SetAttachment(weapon->GetWeaponSkin(), weapon->GetAttachmentMaterial());
    else graphic.SetAttachment(nullptr);
}

const Picture* HeroLook::GetPortrait(const Hero& hero) {
    const CostumeData* body = FindCostume(hero, ECostumeType::Body);
    return body ? body->GetBodyUpperIcon() : hero.GetData().GetIcon();
}
