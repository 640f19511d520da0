#include "battle/units/WorldHero.h"

#include "battle/graphics/SkeletalGraphic.h"
#include "battle/units/HeroInitializationArgs.h"
#include "progression/equipment/Costume.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"

#include <stdexcept>

WorldHero::WorldHero() = default;
WorldHero::~WorldHero() = default;

IUnitStats* WorldHero::GetUnitStats() const { return _heroStats.get(); }

void WorldHero::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* heroArgs = dynamic_cast<const HeroInitializationArgs*>(args);
    if (!heroArgs || !heroArgs->hero) throw std::logic_error("WorldHero :: nobody plays it: " + GetObject().GetName());
    _hero = heroArgs->hero;
    // The player's own block is never active, so its fields are still the base values.
    _heroStats = _hero->GetHeroStats().Clone();
    _heroStats->Initialize();
    _heroStats->SetSharedModifierStats(_hero->GetHeroStats());
    WorldUnit::Initialize(instanceId, game, args);
}

void WorldHero::Activate() {
    WorldUnit::Activate();
    _whileActive.Reset();
    if (!_hero) return;
    // He may have been dressed anew while he waited.
    HandleCostumeChanged();
    Equipments& equipment = _hero->GetEquipmentEquipments();
    _whileActive += equipment.OnEquipChangedEvent.Add([this](int32_t slot, IEquipment*, IEquipment*) { HandleEquipmentChanged(slot); });
    _whileActive += equipment.GetPresets().OnActivatedPresetChangedEvent.Add([this] { RefreshWeapon(); });
    Equipments& costumes = _hero->GetCostumeEquipments();
    _whileActive += costumes.OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { HandleCostumeChanged(); });
    _whileActive += costumes.GetPresets().OnActivatedPresetChangedEvent.Add([this] { HandleCostumeChanged(); });
}

void WorldHero::Deactivate() {
    WorldUnit::Deactivate();
    _whileActive.Reset();
}

// ---- his looks

void WorldHero::HandleEquipmentChanged(int32_t slot) {
    if (Equipment::EquipmentPreset.IsTypeAt(slot, int32_t(EEquipmentType::Weapon))) RefreshWeapon();
}

void WorldHero::HandleCostumeChanged() {
    RefreshBody();
    RefreshWeapon();
}

static const CostumeData* FindCostume(const Hero& hero, ECostumeType type) {
    const auto* costume = dynamic_cast<const Costume*>(hero.GetCostumeEquipments().GetEquipment(Costume::EquipmentPreset.GetSlotIndexFirstAt(type)));
    return costume ? &costume->GetCostumeData() : nullptr;
}

static const EquipmentData* FindWeapon(const Hero& hero) {
    const auto* weapon = dynamic_cast<const Equipment*>(hero.GetEquipmentEquipments().GetEquipment(Equipment::EquipmentPreset.GetSlotIndexFirstAt(EEquipmentType::Weapon)));
    return weapon ? &weapon->GetEquipmentData() : nullptr;
}

void WorldHero::RefreshBody() {
    auto* graphic = dynamic_cast<SkeletalGraphic*>(GetGraphic());
    if (!graphic) return;
    const CostumeData* body = FindCostume(*_hero, ECostumeType::Body);
    graphic->SetSkin(body ? body->GetBodySkinName() : "");
}

void WorldHero::RefreshWeapon() {
    auto* graphic = dynamic_cast<SkeletalGraphic*>(GetGraphic());
    if (!graphic) return;
    if (const CostumeData* costume = FindCostume(*_hero, ECostumeType::Weapon)) graphic->SetAttachment(costume->GetIcon(), costume->GetAttachmentMaterial());
    else if (const EquipmentData* weapon = FindWeapon(*_hero)) graphic->SetAttachment(weapon->GetWeaponSkin(), weapon->GetAttachmentMaterial());
    else graphic->SetAttachment(nullptr);
}

void WorldHero::TearDown() {
    WorldUnit::TearDown();
    _hero = nullptr;
    _heroStats.reset();
}
