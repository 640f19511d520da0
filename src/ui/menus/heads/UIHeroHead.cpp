/*
 * Draws the hero with his power, worn things and pets, and redraws it all when a preset, a worn
 * thing, an item's level or his power changes. The children of _worn and _pets stand for slots by
 * their order alone: the first shows slot 0, the next slot 1. ListenToWorn counts the same way, so
 * that a tap opens the slot whose picture was tapped. Moving a child therefore changes which thing
 * it shows.
 */
#include "ui/menus/heads/UIHeroHead.h"

#include "battle/graphics/HeroLook.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Button.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/equipment/Pet.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/stats/HeroPowerTracer.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"
#include "ui/menus/items/UIEquipmentPanel.h"

void UIHeroHead::Listen(Subscriptions& on) {
    const auto update = [this] { UpdateUI(); };
    const Hero& hero = GetUser()->GetHero();
    for (Equipments* worn : {&hero.GetEquipmentEquipments(), &hero.GetCostumeEquipments(), &hero.GetPetStatus().GetEquipments()}) {
        on += worn->GetPresets().OnActivatedPresetChangedEvent.Add(update);
        on += worn->OnEquipChangedEvent.Add([this](int32_t, IEquipment* putOn, IEquipment*) {
            UpdateUI();
            // Null when a thing is only taken off, and then he doesn't strike.
            if (putOn) TryOut();
        });
    }
    on += ItemProcessorClient::OnItemLevelUpEvent->Add([this](const auto&) { UpdateUI(); });
    ListenToWorn(on);
    on += HeroPowerTracer::OnPowerChangedEvent->Add([this](int64_t) { UpdateUI(); });
}

/// On the page that lists such things, a tap tells about them, or which would fit there.
void UIHeroHead::ListenToWorn(Subscriptions& on) {
    auto* page = GetObject().GetComponentAbove<UIEquipmentPanel>();
    int32_t slot = 0;
    for (const UIUserStatus_ItemSlot* worn : _worn->GetComponentsOfChildren<UIUserStatus_ItemSlot>()) {
        Button* button = worn->GetObject().GetComponent<Button>();
        if (page && button) on += button->OnClickedEvent.Add([this, page, slot] { page->OpenSlot(*GetUser()->GetHero().GetEquipmentEquipments().GetSlot(slot)); });
        // Counted for a child without a button too: if the second has none, the third must still
        // open slot 2.
        ++slot;
    }
}

void UIHeroHead::UpdateUI() {
    const Hero& hero = GetUser()->GetHero();
    HeroLook::ShowBody(*_graphic, hero);
    HeroLook::ShowWeapon(*_graphic, hero);
    _powerTxt->SetText(FlexibleNumber::ToStringFrom(GetUser()->GetUserStats().GetHeroPower()), false);
    ShowWorn();
    ShowPets();
}

void UIHeroHead::ShowWorn() {
    const bool isListed = GetObject().GetComponentAbove<UIEquipmentPanel>();
    int32_t index = 0;
    for (UIUserStatus_ItemSlot* slot : _worn->GetComponentsOfChildren<UIUserStatus_ItemSlot>()) {
        const auto* item = dynamic_cast<const EquippableItem*>(GetUser()->GetHero().GetEquipmentEquipments().GetEquipment(index++));
        // An empty slot stays usable below a UIEquipmentPanel, whose OpenSlot then turns to the
        // fitting tab; elsewhere a tap would have nothing to show.
        if (Button* button = slot->GetObject().GetComponent<Button>()) button->SetUsable(item || isListed);
        if (item) {
            slot->Enable();
            slot->UpdateUI(item->GetIcon(), item->GetLevel(), item->GetGrade(), item->GetPotential());
        } else {
            slot->Disable();
        }
    }
}

void UIHeroHead::ShowPets() {
    int32_t index = 0;
    for (SkeletonAnimation* figure : _pets->GetComponentsOfChildren<SkeletonAnimation>()) {
        const auto* pet = dynamic_cast<const Pet*>(GetUser()->GetHero().GetPetStatus().GetEquipments().GetEquipment(index++));
        // Only the skeleton of the pet's prefab is borrowed, and nothing is instantiated. The look
        // is null for an empty slot and for a prefab without a SkeletonAnimation; both hide the
        // figure.
        const auto* look = pet ? Assets::Get().Require(pet->GetCurrentEvolutionPreset().spawn.GetReferenceGo()).GetRoot().GetComponentBelow<SkeletonAnimation>() : nullptr;
        figure->GetObject().SetActive(look != nullptr);
        // A mere change of power comes through here too, so a skeleton that is already shown isn't
        // set again.
        if (look && figure->GetSkeleton() != look->GetSkeleton()) figure->SetSkeleton(look->GetSkeleton());
    }
}

void UIHeroHead::TryOut() {
    if (auto* figure = _graphic->GetObject().GetComponentBelow<SkeletonAnimation>()) figure->PlayOver("strike");
}
