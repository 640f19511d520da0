/*
 * Ties the general panels for growth, items and promotion to the hero. The base classes do the
 * work and ask through virtual getters which data to work on; the classes here only answer. The
 * overrides are private, which doesn't hinder a virtual call through the base. Data is reached
 * through the user, whereas the manager is one shared instance.
 */
#pragma once

#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"
#include "ui/menus/growth/UIBaseEnhancementPanel.h"
#include "ui/menus/growth/UIBaseStatPanel.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/menus/promo/UIPromoPanel.h"

// The pages of the hero's menu: what they show is his.

class UICharacterMenu_EnhancementPanel final : public UIBaseEnhancementPanel {
    // Fetched through GetUser() at each call, so a user must be set before, and a change of user
    // needs nothing more here.
    Enhancements& GetEnhancements() const override { return GetUser()->GetHero().GetEnhancements(); }
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};

class UICharacterMenu_StatPanel final : public UIBaseStatPanel {
    StatSystem& GetStats() const override { return GetUser()->GetHero().GetStatSystem(); }
    // The manager carries out changes, while GetStats says whose points they are.
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};

class UICharacterMenu_PromoPanel final : public UIPromoPanel {
    // The one thing the promotion page has to supply; the rest comes from its base.
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};

class UICharacterMenu_EquipmentPanel final : public UIEquipmentPanel {
    Equipments& GetEquipments() const override { return GetUser()->GetHero().GetEquipmentEquipments(); }
    std::vector<IInventoryItem*> FindItems(int32_t sort) const override {
        // Here the sort number is an EEquipmentType. The collection is filtered by it first, then
        // the inventory gives its items for what remains.
        return GetUser()->GetInventory().GetItemAllFrom(Collections::GetAllOfKind(Collections::GetInstance().EquipmentCollection, &EquipmentData::GetEquipmentType, EEquipmentType(sort)));
    }
};

class UICharacterMenu_CostumePanel final : public UIEquipmentPanel {
    Equipments& GetEquipments() const override { return GetUser()->GetHero().GetCostumeEquipments(); }
    std::vector<IInventoryItem*> FindItems(int32_t sort) const override {
        // The same steps as for equipment, but the number is read as an ECostumeType, so the two
        // pages can't share their sort numbers.
        return GetUser()->GetInventory().GetItemAllFrom(Collections::GetAllOfKind(Collections::GetInstance().CostumeCollection, &CostumeData::GetCostumeType, ECostumeType(sort)));
    }
};

class UICharacterMenu_SkillPanel final : public UIEquipmentPanel {
    Equipments& GetEquipments() const override { return GetUser()->GetHero().GetSkillEquipments(); }
    // The sort is ignored: skills form a single list, so any number gives the same items.
    std::vector<IInventoryItem*> FindItems(int32_t) const override { return GetUser()->GetInventory().GetItemAllFrom(Collections::GetInstance().SkillCollection.GetAll()); }
    // Skills and pets name a bar for any sort; the equipment and costume pages leave this to the
    // base.
    std::optional<EBar> GetBar(int32_t) const override { return EBar::Skill; }
};

class UIPetMenu_PetPanel final : public UIEquipmentPanel {
    // Pet equipments lie one step deeper than the others, inside the pet status.
    Equipments& GetEquipments() const override { return GetUser()->GetHero().GetPetStatus().GetEquipments(); }
    // Like skills, pets aren't divided by sort.
    std::vector<IInventoryItem*> FindItems(int32_t) const override { return GetUser()->GetInventory().GetItemAllFrom(Collections::GetInstance().PetCollection.GetAll()); }
    std::optional<EBar> GetBar(int32_t) const override { return EBar::Pet; }
};
