/*
 * Puts the player's hero into battle with a stat block of its own, cloned from the player's and
 * linked to it for shared modifiers. While active it listens to equipment and costumes and redraws
 * body or weapon through HeroLook. Initialize must come before Activate, which has nothing to
 * listen to without a hero; TearDown lets go of both hero and stats.
 */
#include "battle/units/WorldHero.h"

#include "battle/graphics/HeroLook.h"
#include "battle/graphics/SkeletalGraphic.h"
#include "battle/units/HeroInitializationArgs.h"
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
    // Drops what an earlier Activate subscribed, so that no change is handled twice.
    _whileActive.Reset();
    if (!_hero) return;
    // He may have been dressed anew while he waited.
    HandleCostumeChanged();
    Equipments& equipment = _hero->GetEquipmentEquipments();
    _whileActive += equipment.OnEquipChangedEvent.Add([this](int32_t slot, IEquipment*, IEquipment*) { HandleEquipmentChanged(slot); });
    // The event names no slot, so the weapon is redrawn whether or not it changed.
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

void WorldHero::RefreshBody() {
    // Call it only between Initialize and TearDown: _hero is dereferenced without a check.
    if (auto* graphic = dynamic_cast<SkeletalGraphic*>(GetGraphic())) HeroLook::ShowBody(*graphic, *_hero);
}

void WorldHero::RefreshWeapon() {
    if (auto* graphic = dynamic_cast<SkeletalGraphic*>(GetGraphic())) HeroLook::ShowWeapon(*graphic, *_hero);
}

void WorldHero::TearDown() {
    // The base reaches the stats through GetUnitStats to destroy them, so the block is freed after
    // it.
    WorldUnit::TearDown();
    _hero = nullptr;
    _heroStats.reset();
}
